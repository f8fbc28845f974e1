import type { ScreenEntry } from '@/base/navigation/createStack';

declare module '@/base/navigation/routes' {
  interface Routes {
    DoctorDetailsScreen: {
      id: string;
      isFromRecentSearch?: boolean;
      profileId?: string;
      onBook?: () => void;
    };
    MyDoctor: undefined;
  }
}

export const doctorProfileRoutes: readonly ScreenEntry[] = [
  {
    name: 'DoctorDetailsScreen',
    screen: async () => (await import('./screens/DoctorDetailsScreen')).DoctorDetailsScreen,
  },
];

export const listRoutes: readonly ScreenEntry[] = [
  {
    name: 'MyDoctor',
    screen: async () => (await import('@/features/account/lists/screens/MyLists')).MyLists,
  },
];
