import type { ScreenEntry } from '@/base/navigation/createStack';
import type { DoctorBookingParams, MoveParams } from './params';

declare module '@/base/navigation/routes' {
  interface Routes {
    DoctorBookAppointment: DoctorBookingParams;
    BookAppointment: DoctorBookingParams;
    RescheduleAndFollowUp: MoveParams;
  }
}

const doctorOf = ({ id, selectedDoctor }: DoctorBookingParams) => id ?? selectedDoctor?.id;

export const bookingScreens: readonly ScreenEntry[] = [
  {
    name: 'DoctorBookAppointment',
    about: doctorOf,
    screen: async () => (await import('./screens/DoctorBooking')).DoctorBooking,
  },
  {
    name: 'BookAppointment',
    about: doctorOf,
    screen: async () => (await import('./screens/DoctorBooking')).DoctorBooking,
  },
  {
    name: 'RescheduleAndFollowUp',
    screen: async () => (await import('./screens/RescheduleAndFollowUp')).RescheduleAndFollowUp,
  },
];
