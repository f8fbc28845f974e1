import type { ScreenEntry } from '@/base/navigation/createStack';

declare module '@/base/navigation/routes' {
  interface Routes {
    DoctorDetailsScreen: {
      id: string;
      isFromRecentSearch?: boolean;
      profileId?: string;
      onBook?: () => void;
    };
  }
}

export const doctorProfileRoutes: readonly ScreenEntry[] = [
  {
    name: 'DoctorDetailsScreen',
    about: ({ id }) => id,
    screen: async () => (await import('./screens/DoctorDetailsScreen')).DoctorDetailsScreen,
  },
];
