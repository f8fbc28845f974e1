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
  PENDING: ['Pending Payment', { en: 'Payment pending', ar: 'بانتظار الدفع' }],
} as const;

function stageOf(call: PatientCall, booking: CareBooking, visits: CareVisit[]) {
  const { now } = call;
  if (visits.some(visit => statusOfVisit(booking, visit, now) === 'STARTED')) return stages.STARTED;
  const status = statusOf({ ...booking, visits }, now);
  const isDue = status === 'BOOKED' && paymentStatusOf(call, booking) === 'PENDING';
  return stages[isDue ? 'PENDING' : (status as 'BOOKED')];
}

/** Visits of a booking: what is done in them, and when the next is, or the last one if all are over. */
function toAppointment(call: PatientCall, booking: CareBooking, visits: CareVisit[]): Appointment {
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
  const spans = visits.map(({ date, period }) => spanOf(booking.country, date, period));
  const { start, end } = spans.find(span => span.end > now) ?? spans.at(-1)!;
  const [bookingStatus, shown] = stageOf(call, booking, visits);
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
  const isOfPackage = ({ id, packageId }: CareVisit['services'][0]) =>
    !!packageId || isPackage(serviceOf(id)!);
  const entry = Object.values(state.careBookings)
    .filter(
      ({ accountId, isConfirmed, isCancelled }) => accountId === account.id && isConfirmed && !isCancelled,
    )
    .filter(({ patientId }) => patient === account.patientId || patientId === patient)
    .flatMap(booking => {
      const visits = booking.visits
        .map(visit => ({ ...visit, services: visit.services.filter(isOfPackage) }))
        .filter(({ services }) => services.length);
      return visits.length ? { resource: toAppointment(call, booking, visits) } : [];
    });
  return { resourceType: 'Bundle', entry, meta: { extension: [] } };
}

/** Each visit of a booking, as it stands among the appointments. */
export const visitsOf = (call: PatientCall, booking: CareBooking): Appointment[] =>
  booking.visits.map(visit => ({
    ...toAppointment(call, booking, [visit]),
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
