import type { ScreenEntry } from '@/base/navigation/createStack';
import type { ForPatient, Routes } from '@/base/navigation/routes';
import type { Visit } from '../shared/soonestVisit';
import { fromListRequest, type ListRequest } from './logic/fromListRequest';

interface Wanted extends ForPatient {
  /** In the current language. */
  specialityName: string;
  /** "In-Person" or "Online". */
  appointmentMode: string;
  /** The patient pays although there is an insurance card. */
  paysThemselves?: boolean;
  /** The time that a guest has touched before the sign-in. */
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
    takes: (given: Routes['QuickBookingDoctorList'] | { request: ListRequest }) =>
      'request' in given ? fromListRequest(given.request) : given,
    screen: async () => (await import('./screens/QuickBookingDoctorList')).QuickBookingDoctorList,
  },
];
