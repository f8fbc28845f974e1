import type { Appointment } from 'fhir/r4';
import { patientIdsOf } from '../accounts.ts';
import { toExtensions } from '../../src/base/helpers/fhir.ts';
import type { PatientCall } from '../doors.ts';
import { notYours } from '../refusals.ts';
import { paymentStatusOf } from './bookingRecord.ts';
import { statusOf } from './bookings.ts';
import { isPackage, serviceOf } from './catalogue.ts';
import type { CareBooking } from './records.ts';
import { spanOf } from './slots.ts';

const stages = {
  CANCELLED: ['Cancelled', { en: 'Cancelled', ar: 'ملغى' }],
  COMPLETED: ['Completed', { en: 'Completed', ar: 'مكتمل' }],
  BOOKED: ['Confirmed', { en: 'Confirmed', ar: 'مؤكد' }],
  PENDING: ['Pending Payment', { en: 'Pending payment', ar: 'بانتظار الدفع' }],
} as const;

function stageOf(call: PatientCall, booking: CareBooking) {
  const status = statusOf(booking, call.now);
  const isDue = status === 'BOOKED' && paymentStatusOf(call, booking) === 'PENDING';
  return stages[isDue ? 'PENDING' : (status as 'BOOKED')];
}

/** A booking by its next visit, or the last one if all are over, with what is done in all of them. */
function toAppointment(call: PatientCall, booking: CareBooking): Appointment {
  const { say, now } = call;
  const items = booking.visits
    .flatMap(({ services }) => services)
    .map(({ id, packageId }) => {
      const service = serviceOf(id)!;
      const packageName = packageId ? say(serviceOf(packageId)!.name) : undefined;
      const serviceType = isPackage(service) ? 'Packages' : 'Services';
      return {
        url: 'service',
        extension: toExtensions({
          serviceType,
          name: say(service.name),
          packageName,
          packageId: packageId ?? id,
        }),
      };
    });
  const spans = booking.visits.map(({ date, period }) => spanOf(booking.country, date, period));
  const { start, end } = spans.find(span => span.end > now) ?? spans.at(-1)!;
  const [bookingStatus, shown] = stageOf(call, booking);
  // Sessions that are still to be arranged have no time: the booking stands, but nobody waits for a day that is over.
  const isOver = booking.isCancelled || end <= now;
  const { name, address } = booking.customer;
  const actor = {
    type: 'Patient',
    reference: booking.patientId,
    display: name,
    extension: toExtensions({ address }),
  };
  return {
    resourceType: 'Appointment',
    id: booking.id,
    status: booking.isCancelled ? 'cancelled' : 'booked',
    start: new Date(start).toISOString(),
    end: new Date(end).toISOString(),
    participant: [{ status: 'accepted', actor }],
    extension: [
      ...toExtensions({
        bookingId: booking.id,
        appointmentMode: 'Home',
        flag: isOver ? 'PAST' : 'UPCOMING',
        bookingStatus,
        bookingStatusDisplay: say(shown),
      }),
      { url: 'services', extension: items },
    ],
  };
}

/** The packages of care at home that somebody has booked, as the appointment service lists them. */
export function carePackages(call: PatientCall) {
  const { state, account, query } = call;
  const patient = query.patient || account.patientId;
  if (!patientIdsOf(account).includes(patient)) throw notYours();
  const entry = Object.values(state.careBookings)
    .filter(
      ({ accountId, isConfirmed, isCancelled }) => accountId === account.id && isConfirmed && !isCancelled,
    )
    .filter(({ patientId }) => patient === account.patientId || patientId === patient)
    .map(booking => ({
      ...booking,
      visits: booking.visits
        .map(visit => ({
          ...visit,
          services: visit.services.filter(({ id, packageId }) => packageId || isPackage(serviceOf(id)!)),
        }))
        .filter(({ services }) => services.length),
    }))
    .filter(({ visits }) => visits.length)
    .map(booking => ({ resource: toAppointment(call, booking) }));
  return { resourceType: 'Bundle', entry, meta: { extension: [] } };
}

/** Each visit of a booking, as it stands among the appointments. */
export const visitsOf = (call: PatientCall, booking: CareBooking): Appointment[] =>
  booking.visits.map(visit => ({
    ...toAppointment(call, { ...booking, visits: [visit] }),
    id: visit.id,
  }));

/** All visits at home that somebody has booked. */
export const careAtHome = (call: PatientCall) =>
  Object.values(call.state.careBookings)
    .filter(
      ({ accountId, country, isConfirmed }) =>
        accountId === call.account.id && country === call.country && isConfirmed,
    )
    .flatMap(booking => visitsOf(call, booking));
