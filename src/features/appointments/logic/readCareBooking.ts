import type { Appointment } from 'fhir/r4';
import { textOf } from '@/base/analytics/appointment';
import { DATE_FORMATTER, TIME_FORMAT } from '@/base/constants/app';
import { APPT_FILTER_TYPE } from '@/base/constants/appointments';
import { getObjectFromArray } from '@/base/helpers/fhir';
import { marketMoment } from '@/base/helpers/marketMoment';
import { readAppointment } from '../shared/readAppointment';
import { serviceNames } from './serviceNames';
import type { ServiceRow } from './serviceRow';

export const isCareAtHome = (appointment: Appointment) =>
  textOf(appointment, 'appointmentMode')?.toLowerCase() === 'home';

/** What the list of appointments shows of care at home. */
export function readCareBooking(appointment: Appointment): ServiceRow {
  const { id, start, end, isPast, status, displayStatus, patient } = readAppointment(appointment);
  const person = appointment.participant?.find(({ actor }) => actor?.type === 'Patient')?.actor;
  return {
    ...serviceNames(getObjectFromArray(appointment.extension, 'services').extension),
    isService: true,
    id,
    details: { name: 'HomecareAppointmentDetails', id: textOf(appointment, 'bookingId') ?? id },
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
    place: textOf(person, 'address') ?? '',
    patient,
  };
}
