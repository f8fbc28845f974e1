import type { ScreenEntry } from '@/base/navigation/createStack';
import type { CanChangePatient, ForPatient } from '@/base/navigation/routes';
import type { RefusalMessage } from '../shared/bookingFailure';
import type { BookableVisit } from '../shared/soonestVisit';

interface DoctorListParams extends ForPatient, CanChangePatient {
  /** The name by which the doctors are searched. */
  specialityName: string;
  /** The speciality in the current language, if `specialityName` isn't. */
  title?: string;
  /** "In-Person" or "Online". */
  appointmentMode: string;
  /** The patient pays although there is an insurance card. */
  paysThemselves?: boolean;
  /** The time that a guest has selected before the sign-in. */
  resumed?: BookableVisit;
  /** The reason why the hospital has refused that time in the meantime. */
  errorObj?: RefusalMessage;
}

declare module '@/base/navigation/routes' {
  interface Routes {
    QuickBooking: undefined;
    QuickBookingDoctorList: DoctorListParams;
  }
}

export const quickBookingScreens: readonly ScreenEntry[] = [
  { name: 'QuickBooking', screen: async () => (await import('./screens/QuickBooking')).QuickBooking },
  {
    name: 'QuickBookingDoctorList',
    screen: async () => (await import('./screens/QuickBookingDoctorList')).QuickBookingDoctorList,
  },
];
