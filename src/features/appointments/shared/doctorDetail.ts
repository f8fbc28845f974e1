import type { AppointmentView } from './readAppointment';

/** The doctor, as screens around a consultation pass them on in route parameters. */
export const doctorDetailOf = ({ name, picture, speciality }: AppointmentView['doctor']) => ({
  doctorName: name,
  doctorImage: { uri: picture },
  speciality,
});
