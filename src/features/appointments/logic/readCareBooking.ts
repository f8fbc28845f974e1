import type { Appointment } from 'fhir/r4';
import { DATE_FORMATTER, TIME_FORMAT } from '@/base/constants/app';
import { APPT_FILTER_TYPE } from '@/base/constants/appointments';
import { actorOf } from '@/base/helpers/appointmentRecord';
import { getExtension } from '@/base/helpers/fhir';
import { marketMoment } from '@/base/helpers/marketMoment';
import { readAppointment } from '../shared/readAppointment';
import { serviceNames } from './serviceNames';
import type { ServiceRow } from './serviceRow';

export const isCareAtHome = (appointment: Appointment) =>
  getExtension(appointment.extension, 'appointmentMode')?.toLowerCase() === 'home';

/** What the list of appointments shows of care at home. */
export function readCareBooking(appointment: Appointment): ServiceRow {
  const { id, start, end, isPast, status, displayStatus, patient } = readAppointment(appointment);
  const person = actorOf(appointment, 'Patient');
  const services = getExtension(appointment.extension, 'services');
  return {
    ...serviceNames(services),
    isService: true,
    id,
    details: {
      name: 'HomecareAppointmentDetails',
      id: getExtension(appointment.extension, 'bookingId') ?? id,
      serviceName: getExtension(services?.[0]?.extension, 'name'),
    },
    start,
    isPast,
    kind: APPT_FILTER_TYPE.HOMECARE,
    when: [
      marketMoment(start, DATE_FORMATTER.ddmmmyyyy),
      [start, end].map(time => marketMoment(time, TIME_FORMAT)).join(' – '),
    ],
    what: 'MyAppointments.careAtHome',
    status,
    displayStatus,
    place: getExtension(person?.extension, 'address') ?? '',
    patient,
  };
}
