import { GA_APPOINTMENTS } from '@/base/analytics/names/appointmentEvents';
import type { AppointmentView } from './readAppointment';

/** A consultation, as analytics reports about orders describe it. */
export const doctorAnaltyticsData = ({ doctor, clinic, isOnline }: AppointmentView) => ({
  Doctor_Name: doctor.name,
  Speciality: doctor.speciality,
  Hospital_Name: clinic.name,
  Appointment_Mode: isOnline ? GA_APPOINTMENTS.APPT_VIDEO : GA_APPOINTMENTS.APPT_INPERSON,
});
