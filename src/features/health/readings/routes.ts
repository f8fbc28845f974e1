import type { ScreenEntry } from '@/base/navigation/createStack';
import type { Reported } from '@/base/navigation/routes';
import type { ListedKind } from './logic/vitals';

declare module '@/base/navigation/routes' {
  interface Routes {
    /** A card of the health feed has a kind of glucose in mind: its place among the sections. */
    GlucoseDetails: (Reported & { remainderIndex?: number }) | undefined;
    BloodPressureDetails: Reported | undefined;
    BodyMeasurementDetails: Reported | undefined;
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
