import type { ScreenEntry } from '@/base/navigation/createStack';
import type { DoctorBookingParams, MoveParams } from './params';

declare module '@/base/navigation/routes' {
  interface Routes {
    DoctorBookAppointment: DoctorBookingParams;
    BookAppointment: DoctorBookingParams;
    RescheduleAndFollowUp: MoveParams;
  }
}

/** The screen's state is reset for another patient, even with the same doctor. */
const getDoctorAndPatient = ({ id, selectedDoctor, profileId }: DoctorBookingParams) =>
  `${id ?? selectedDoctor?.id} ${profileId}`;

export const bookingScreens: readonly ScreenEntry[] = [
  {
    name: 'DoctorBookAppointment',
    getContentId: getDoctorAndPatient,
    screen: async () => (await import('./screens/DoctorBooking')).DoctorBooking,
  },
  {
    name: 'BookAppointment',
    getContentId: getDoctorAndPatient,
    screen: async () => (await import('./screens/DoctorBooking')).DoctorBooking,
  },
  {
    name: 'RescheduleAndFollowUp',
    screen: async () => (await import('./screens/RescheduleAndFollowUp')).RescheduleAndFollowUp,
  },
];
