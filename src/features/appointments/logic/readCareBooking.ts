import type { Appointment } from 'fhir/r4';
import { DATE_FORMATTER, TIME_FORMAT } from '@/base/constants/app';
import { APPT_FILTER_TYPE } from '@/base/constants/appointments';
import { getParticipant } from '@/base/helpers/appointmentRecord';
import { getExtension } from '@/base/helpers/fhir';
import { formatMarketTime } from '@/base/helpers/formatMarketTime';
import { addNight } from '@/components/booking/dayNames';
import { readAppointment } from '../shared/readAppointment';
import { serviceNames } from './serviceNames';
import type { ServiceRow } from './serviceRow';

export const isCareAtHome = (appointment: Appointment) =>
  getExtension(appointment.extension, 'appointmentMode')?.toLowerCase() === 'home';

/** Reads a visit at home for the list of appointments. */
export function readCareBooking(appointment: Appointment): ServiceRow {
  const { id, start, end, isPast, status, displayStatus, patient } = readAppointment(appointment);
  const person = getParticipant(appointment, 'Patient');
  const services = getExtension(appointment.extension, 'services');
  return {
    ...serviceNames(services),
    isService: true,
    id,
    details: {
      name: 'HomecareAppointmentDetails',
      id: getExtension(appointment.extension, 'bookingId') ?? id,
      consignmentId: id,
      serviceName: getExtension(services?.[0]?.extension, 'name'),
    },
    start,
    isPast,
    kind: APPT_FILTER_TYPE.HOMECARE,
    timeTexts: [
      formatMarketTime(start, DATE_FORMATTER.ddmmmyyyy),
      addNight(
        [start, end]
          .map(time => formatMarketTime(time, TIME_FORMAT))
          .filter(Boolean)
          .join(' – '),
        start,
      ),
    ],
    typeLabel: 'MyAppointments.careAtHome',
    status,
    displayStatus,
    location: getExtension(person?.extension, 'address') ?? '',
    patient,
  };
}
