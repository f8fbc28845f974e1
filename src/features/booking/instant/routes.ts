import type { ScreenEntry } from '@/base/navigation/createStack';
import type { InstantDoctors } from '@/features/doctors/data/instantDoctor';

declare module '@/base/navigation/routes' {
  interface Routes {
    /** `patientId` is the patient; without it, the patient of new bookings. */
    InformationView: { referrerPage?: string; patientId?: string } | undefined;
    /** Without a doctor the screen searches for one itself. */
    InstantGP: { doctorInformationData?: InstantDoctors; patientId?: string } | undefined;
  }
}

export const instantScreens: readonly ScreenEntry[] = [
  {
    name: 'InformationView',
    screen: async () => (await import('./screens/InformationView')).InformationView,
  },
  { name: 'InstantGP', screen: async () => (await import('./screens/InstantGP')).InstantGP },
];
