import type { AppointmentView } from './readAppointment';

/** The doctor as the pages around a consultation hand them on. */
export const doctorDetailOf = ({ name, picture, speciality }: AppointmentView['doctor']) => ({
  doctorName: name,
  doctorImage: { uri: picture },
  speciality,
});
