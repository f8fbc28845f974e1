import type { ScreenEntry } from '@/base/navigation/createStack';
import type { ForPatient } from '@/base/navigation/routes';

declare module '@/base/navigation/routes' {
  interface Routes {
    DoctorDetailsScreen: ForPatient & {
      id: string;
      isFromRecentSearch?: boolean;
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
