/*
 * Bookings of care at home are turned into FHIR appointments in two ways: a booking's package
 * visits together as one appointment, or each visit as its own. Both ways end in toAppointment,
 * which gets the visits separately from their booking, so that services, time and status are
 * derived from just those visits. Everything is computed from the gateway's state and the call's
 * clock on each request, and nothing is stored.
 */
import type { Appointment } from 'fhir/r4';
import { toExtensions } from '../../src/base/helpers/fhir.ts';
import { patientIdsOf } from '../accounts.ts';
import { notYours } from '../refusals.ts';
import type { PatientCall } from '../routers.ts';
import { paymentStatusOf } from './bookingRecord.ts';
import { statusOf, statusOfVisit } from './bookings.ts';
import { isPackage, findService } from './catalogue.ts';
import type { CareBooking, CareVisit } from './records.ts';
import { spanOf } from './slots.ts';

/**
 * The first text of each pair is a fixed value that is sent untranslated as bookingStatus; the
 * second is translated for display. The keys are the statuses that stageOf looks up.
 */
const stages = {
  CANCELLED: ['Cancelled', { en: 'Cancelled', ar: 'ملغى' }],
  COMPLETED: ['Completed', { en: 'Completed', ar: 'مكتمل' }],
  STARTED: ['In Progress', { en: 'In progress', ar: 'قيد التنفيذ' }],
  BOOKED: ['Confirmed', { en: 'Confirmed', ar: 'مؤكد' }],
  PENDING: ['Pending Payment', { en: 'Payment pending', ar: 'بانتظار الدفع' }],
} as const;

/**
 * A visit that is underway comes first, whatever the payment or the other visits say.
 */
function stageOf(call: PatientCall, booking: CareBooking, visits: CareVisit[]) {
  const { now } = call;
  if (visits.some(visit => statusOfVisit(booking, visit, now) === 'STARTED')) return stages.STARTED;
  // The booking is copied with only the given visits, so the status of a single visit isn't
  // affected by the others.
  const status = statusOf({ ...booking, visits }, now);
  // Only a booked appointment can turn into a pending one. A cancelled or completed one keeps its
  // status even if it was never paid.
  const isUnpaid = status === 'BOOKED' && paymentStatusOf(call, booking) === 'PENDING';
  // The cast only satisfies the compiler. At run time the status can be another key of stages, and
  // it has to be one, or toAppointment couldn't unpack the result.
  return stages[isUnpaid ? 'PENDING' : (status as 'BOOKED')];
}

/** Visits of a booking as one appointment: with all services, and the time of the next visit, or of the last one if all are over. */
function toAppointment(call: PatientCall, booking: CareBooking, visits: CareVisit[]): Appointment {
  const { translate, now } = call;
  const items = visits
    .flatMap(({ services }) => services)
    .map(({ id, packageId }) => {
      const service = findService(id)!;
      const packageName = packageId ? translate(findService(packageId)!.name) : undefined;
      // The type describes the item itself: a session inside a package is one of the Services, and
      // its packageName tells where it belongs.
      const serviceType = isPackage(service) ? 'Packages' : 'Services';
      return {
        url: 'service',
        extension: toExtensions({
          serviceType,
          name: translate(service.name),
          packageName,
          packageId: packageId ?? id,
        }),
      };
    });
  const spans = visits.map(({ date, period }) => spanOf(booking.country, date, period));
  // This relies on visits in order of time and on at least one visit. With visits on 25 and 26
  // December, the 26th is chosen once the first has ended. After both, the last one is used, and
  // its past end sets the flag to PAST.
  const { start, end } = spans.find(span => span.end > now) ?? spans.at(-1)!;
  const [bookingStatus, statusLabel] = stageOf(call, booking, visits);
  // Sessions that aren't arranged yet have no time: the booking is still valid, but its last day is over.
  const isOver = booking.isCancelled || end <= now;
  const { name, address } = booking.customer;
  const actor = {
    type: 'Patient',
    reference: booking.patientId,
    display: name,
    extension: toExtensions({ address }),
  };
  // The FHIR status only tells cancelled from booked; the finer stages are in the bookingStatus
  // extension.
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
        bookingStatusDisplay: translate(statusLabel),
      }),
      { url: 'services', extension: items },
    ],
  };
}

/** The account's booked packages of care at home, as the appointment service lists them. */
export function getCarePackages(call: PatientCall) {
  const { state, account, query } = call;
  const patient = query.patient || account.patientId;
  if (!patientIdsOf(account).includes(patient)) throw notYours();
  const belongsToPackage = ({ id, packageId }: CareVisit['services'][0]) =>
    !!packageId || isPackage(findService(id)!);
  // The account holder sees the bookings for all patients of the account. If the query names
  // another patient, only that patient's bookings are left.
  const entry = Object.values(state.careBookings)
    .filter(
      ({ accountId, isConfirmed, isCancelled }) => accountId === account.id && isConfirmed && !isCancelled,
    )
    .filter(({ patientId }) => patient === account.patientId || patientId === patient)
    .flatMap(booking => {
      // The visits are copied before their services are filtered, so the stored booking keeps its
      // other services. A visit without any package service is dropped and can't influence the
      // time or the status.
      const visits = booking.visits
        .map(visit => ({ ...visit, services: visit.services.filter(belongsToPackage) }))
        .filter(({ services }) => services.length);
      // A booking without package visits is left out here, which also keeps an empty list away
      // from toAppointment.
      return visits.length ? { resource: toAppointment(call, booking, visits) } : [];
    });
  return { resourceType: 'Bundle', entry, meta: { extension: [] } };
}

/** Each visit of a booking as an appointment of its own. */
export const visitsOf = (call: PatientCall, booking: CareBooking): Appointment[] =>
  booking.visits.map(visit => ({
    ...toAppointment(call, booking, [visit]),
    id: visit.id,
  }));

/** All visits at home that the account has booked. */
export const getCareVisits = (call: PatientCall) =>
  Object.values(call.state.careBookings)
    .filter(
      ({ accountId, country, isConfirmed }) =>
        accountId === call.account.id && country === call.country && isConfirmed,
    )
    .flatMap(booking => visitsOf(call, booking));
