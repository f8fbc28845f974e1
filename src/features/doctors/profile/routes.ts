import type { ScreenEntry } from '@/base/navigation/createStack';
import type { DoctorPageParams } from './params';

declare module '@/base/navigation/routes' {
  interface Routes {
    DoctorDetailsScreen: DoctorPageParams;
  }
}

export const doctorProfileRoutes: readonly ScreenEntry[] = [
  {
    name: 'DoctorDetailsScreen',
    getContentId: ({ id }) => id,
    screen: async () => (await import('./screens/DoctorDetailsScreen')).DoctorDetailsScreen,
  },
];
