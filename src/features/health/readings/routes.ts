import type { ScreenEntry } from '@/base/navigation/createStack';
import type { ScreenViewParams } from '@/base/navigation/routes';
import type { GlucoseKind, LipidKind } from '../logic/bands';

/** A card of the health feed can have led here. */
type Opened = ScreenViewParams & { isFromFeed?: boolean };

declare module '@/base/navigation/routes' {
  interface Routes {
    /** With the place of a kind of glucose among the sections. */
    GlucoseDetails: (Opened & { remainderIndex?: number }) | undefined;
    BloodPressureDetails: Opened | undefined;
    BodyMeasurementDetails: Opened | undefined;
    LipidProfileDetails: ScreenViewParams | undefined;
    AllBloodPressureData: ScreenViewParams | undefined;
    AllBodyMeasurements: ScreenViewParams | undefined;
    AllGlucoseLevelData: ScreenViewParams & { kind: GlucoseKind | LipidKind };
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
    name: 'AllBloodPressureData',
    screen: async () => (await import('./screens/AllBloodPressureData')).AllBloodPressureData,
    initialParams: { ...reported, screen_name: 'all blood pressures' },
  },
  {
    name: 'AllBodyMeasurements',
    screen: async () => (await import('./screens/AllBodyMeasurements')).AllBodyMeasurements,
    initialParams: { ...reported, screen_name: 'all body measurements' },
  },
  {
    name: 'AllGlucoseLevelData',
    screen: async () => (await import('./screens/AllGlucoseLevelData')).AllGlucoseLevelData,
    initialParams: { ...reported, screen_name: 'all readings' },
  },
];
