import type { ScreenEntry } from '@/base/navigation/createStack';
import type { ScreenViewParams } from '@/base/navigation/routes';

declare module '@/base/navigation/routes' {
  interface Routes {
    ClinicListing: (ScreenViewParams & { facilityType?: string }) | undefined;
    ClinicDetails: ScreenViewParams & { id: string; referrerPage?: string };
  }
}

export const clinicRoutes: readonly ScreenEntry[] = [
  {
    name: 'ClinicListing',
    screen: async () => (await import('./screens/ClinicListing')).ClinicListing,
  },
  {
    name: 'ClinicDetails',
    getContentId: ({ id }) => id,
    screen: async () => (await import('./screens/ClinicDetails')).ClinicDetails,
  },
];
