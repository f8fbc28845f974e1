import type { ScreenEntry } from '@/base/navigation/createStack';
import type { Reported } from '@/base/navigation/routes';
import type { ListedKind } from './logic/listed';

/** A card of the health feed can have led here. */
type Opened = Reported & { isFromFeed?: boolean };

declare module '@/base/navigation/routes' {
  interface Routes {
    /** With the place of a kind of glucose among the sections. */
    GlucoseDetails: (Opened & { remainderIndex?: number }) | undefined;
    BloodPressureDetails: Opened | undefined;
    BodyMeasurementDetails: Opened | undefined;
    LipidProfileDetails: Reported | undefined;
    ReadingHistory: Reported & { kind: ListedKind };
  }
}

const reported = { page_type: 'health profile', pellio_category: 'zeko' };

export const readingScreens: readonly ScreenEntry[] = [
  {
    name: 'GlucoseDetails',
    screen: async () => (await import('./screens/GlucoseDetails')).GlucoseDetails,
    initialParams: { ...reported, screen_name: 'glucose' },
  },
  {
    name: 'BloodPressureDetails',
    screen: async () => (await import('./screens/BloodPressureDetails')).BloodPressureDetails,
    initialParams: { ...reported, screen_name: 'blood pressure' },
  },
  {
    name: 'BodyMeasurementDetails',
    screen: async () => (await import('./screens/BodyMeasurementDetails')).BodyMeasurementDetails,
    initialParams: { ...reported, screen_name: 'body measurement' },
  },
  {
    name: 'LipidProfileDetails',
    screen: async () => (await import('./screens/LipidProfileDetails')).LipidProfileDetails,
    initialParams: { ...reported, screen_name: 'lipid profile' },
  },
  {
    name: 'ReadingHistory',
    screen: async () => (await import('./screens/ReadingHistory')).ReadingHistory,
    initialParams: { ...reported, screen_name: 'all readings' },
  },
];
