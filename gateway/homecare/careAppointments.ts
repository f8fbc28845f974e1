import type { Appointment } from 'fhir/r4';
import { patientIdsOf } from '../accounts.ts';
import { toExtensions } from '../../src/base/helpers/fhir.ts';
import type { PatientCall } from '../doors.ts';
import { notYours } from '../refusals.ts';
import { paymentStatusOf } from './bookingRecord.ts';
import { statusOf, statusOfVisit } from './bookings.ts';
import { isPackage, serviceOf } from './catalogue.ts';
import type { CareBooking, CareVisit } from './records.ts';
import { spanOf } from './slots.ts';

const stages = {
  CANCELLED: ['Cancelled', { en: 'Cancelled', ar: 'ملغى' }],
  COMPLETED: ['Completed', { en: 'Completed', ar: 'مكتمل' }],
  STARTED: ['In Progress', { en: 'In progress', ar: 'قيد التنفيذ' }],
  BOOKED: ['Confirmed', { en: 'Confirmed', ar: 'مؤكد' }],
  PENDING: ['Pending Payment', { en: 'Pending payment', ar: 'بانتظار الدفع' }],
} as const;

function stageOf(call: PatientCall, booking: CareBooking) {
  const { now } = call;
  if (statusOfVisit(booking, nextVisitOf(booking, now), now) === 'STARTED') return stages.STARTED;
  const status = statusOf(booking, now);
  const isDue = status === 'BOOKED' && paymentStatusOf(call, booking) === 'PENDING';
  return stages[isDue ? 'PENDING' : (status as 'BOOKED')];
}

/** The visit that is underway or comes next, or the last one if all are over. */
export function nextVisitOf(booking: CareBooking, now: number) {
  const { country } = booking;
  const byDate = booking.visits.toSorted(
    (one, other) =>
      spanOf(country, one.date, one.period).start - spanOf(country, other.date, other.period).start,
  );
  const isOver = (visit: CareVisit) =>
    ['COMPLETED', 'CANCELLED'].includes(statusOfVisit(booking, visit, now));
  return byDate.find(visit => !isOver(visit)) ?? byDate.at(-1)!;
}

/** A booking by its next visit, with what is done in these. */
export function toAppointment(
  call: PatientCall,
  booking: CareBooking,
  visits: readonly CareVisit[] = [nextVisitOf(booking, call.now)],
): Appointment {
  const { say, now } = call;
  const items = visits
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
  const { date, period } = nextVisitOf(booking, now);
  const { start, end } = spanOf(booking.country, date, period);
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
    .map(booking => ({ resource: toAppointment(call, booking, booking.visits) }));
  return { resourceType: 'Bundle', entry, meta: { extension: [] } };
}

/** All care at home that somebody has booked, as it stands among the appointments. */
export const careAtHome = (call: PatientCall) =>
  Object.values(call.state.careBookings)
    .filter(
      ({ accountId, country, isConfirmed }) =>
        accountId === call.account.id && country === call.country && isConfirmed,
    )
    .map(booking => toAppointment(call, booking));
