import type { ScreenEntry } from '@/base/navigation/createStack';
import type { ForPatient } from '@/base/navigation/routes';
import type { InstantDoctors } from '@/features/doctors/data/instantDoctor';

declare module '@/base/navigation/routes' {
  interface Routes {
    InformationView: ForPatient & { referrerPage?: string };
    /** Without a doctor the screen searches for one itself. */
    InstantGP: ForPatient & { doctorInformationData?: InstantDoctors };
  }
}

export const instantScreens: readonly ScreenEntry[] = [
  {
    name: 'InformationView',
    initialParams: { profileId: undefined },
    screen: async () => (await import('./screens/InformationView')).InformationView,
  },
  {
    name: 'InstantGP',
    initialParams: { profileId: undefined },
    screen: async () => (await import('./screens/InstantGP')).InstantGP,
  },
];
