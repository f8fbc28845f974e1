import type { ScreenEntry } from '@/base/navigation/createStack';
import type { Visit } from '../shared/soonestVisit';

interface Wanted {
  /** In the language in use. */
  specialityName: string;
  /** "In-Person" or "Online". */
  appointmentMode: string;
  /** For whom; nobody yet for a guest. */
  patientId?: string;
  /** The patient doesn't want the insurance to pay. */
  paysThemselves?: boolean;
  /** What they had touched before the sign-in. */
  resumed?: Visit;
}

declare module '@/base/navigation/routes' {
  interface Routes {
    QuickBooking: undefined;
    QuickBookingDoctorList: Wanted;
  }
}

export const quickBookingScreens: readonly ScreenEntry[] = [
  { name: 'QuickBooking', screen: async () => (await import('./screens/QuickBooking')).QuickBooking },
  {
    name: 'QuickBookingDoctorList',
    screen: async () => (await import('./screens/QuickBookingDoctorList')).QuickBookingDoctorList,
  },
];
