/*
 * Registers the screens for health readings with the app's navigation. The type declaration says
 * which parameters each route takes, and `readingScreens` says how to load each screen and which
 * analytics parameters it starts with. A route's name has to be the same in both places.
 */
import type { ScreenEntry } from '@/base/navigation/createStack';
import type { ScreenViewParams } from '@/base/navigation/routes';
import type { GlucoseKind, LipidKind } from '../logic/bands';

/** `isFromFeed` is true if the user has come from a card of the health feed. */
type ReadingScreenParams = ScreenViewParams & { isFromFeed?: boolean };

/**
 * Merges these routes into the app's `Routes` interface, so the feature can declare them here
 * without a change to the shared file.
 */
declare module '@/base/navigation/routes' {
  interface Routes {
    /** `remainderIndex` is the index of a kind of glucose among the sections. */
    GlucoseDetails: (ReadingScreenParams & { remainderIndex?: number }) | undefined;
    BloodPressureDetails: ReadingScreenParams | undefined;
    BodyMeasurementDetails: ReadingScreenParams | undefined;
    LipidProfileDetails: ScreenViewParams | undefined;
    AllBloodPressureData: ScreenViewParams | undefined;
    AllBodyMeasurements: ScreenViewParams | undefined;
    /**
     * Unlike the other routes, this one doesn't allow `undefined`: whoever opens it must pass a
     * `kind`, since the initial parameters below contain none.
     */
    AllGlucoseLevelData: ScreenViewParams & { kind: GlucoseKind | LipidKind };
  }
}

/**
 * Spread into the initial parameters of every screen below, which then add their own
 * `screen_name`.
 */
const analyticsParams = { page_type: 'health profile', pellio_category: 'zeko' };

export const readingScreens: readonly ScreenEntry[] = [
  {
    name: 'GlucoseDetails',
    // The import runs when this function is called, so the screen's module isn't loaded along with
    // the list of routes. The modules have named exports, so the component is picked by name.
    screen: async () => (await import('./screens/GlucoseDetails')).GlucoseDetails,
    initialParams: { ...analyticsParams, screen_name: 'glucose' },
  },
  {
    name: 'BloodPressureDetails',
    screen: async () => (await import('./screens/BloodPressureDetails')).BloodPressureDetails,
    initialParams: { ...analyticsParams, screen_name: 'blood pressure' },
  },
  {
    name: 'BodyMeasurementDetails',
    screen: async () => (await import('./screens/BodyMeasurementDetails')).BodyMeasurementDetails,
    initialParams: { ...analyticsParams, screen_name: 'body measurement' },
  },
  {
    name: 'LipidProfileDetails',
    screen: async () => (await import('./screens/LipidProfileDetails')).LipidProfileDetails,
    initialParams: { ...analyticsParams, screen_name: 'lipid profile' },
  },
  {
    name: 'AllBloodPressureData',
    screen: async () => (await import('./screens/AllBloodPressureData')).AllBloodPressureData,
    initialParams: { ...analyticsParams, screen_name: 'all blood pressures' },
  },
  {
    name: 'AllBodyMeasurements',
    screen: async () => (await import('./screens/AllBodyMeasurements')).AllBodyMeasurements,
    initialParams: { ...analyticsParams, screen_name: 'all body measurements' },
  },
  {
    name: 'AllGlucoseLevelData',
    screen: async () => (await import('./screens/AllGlucoseLevelData')).AllGlucoseLevelData,
    initialParams: { ...analyticsParams, screen_name: 'all readings' },
  },
];
