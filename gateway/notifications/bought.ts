/*
 * Brings visits, care at home, two sorts of packages and pharmacy orders into the one shape
 * `Bought`, from which notifications can be made without knowing the source. The functions read
 * the state of the call, drop what isn't settled enough to mention, and add titles, a description,
 * payment details and a link. `boughtBy` runs them in turn and joins their lists without sorting,
 * so a caller that needs an order by time has to sort by `bookedAt`.
 */
import { getExtension } from '../../src/base/helpers/fhir.ts';
import type { PatientCall } from '../doors.ts';
import { visitsOf } from '../homecare/careAppointments.ts';
import { written } from '../moments.ts';
import { summaryRecord } from '../packages/bookings.ts';
import { bookingRecord, isPaidThere } from '../packages/partner.ts';
import { isOnPrescription } from '../pharmacy/orderRecord.ts';
import { ordersOf } from '../pharmacy/orders.ts';
import { settleReturns } from '../pharmacy/returns.ts';
import type { Words } from '../refusals.ts';
import { moneyFor } from './moneyFor.ts';
import type { Bought } from './news.ts';
import { visitsBooked } from './visits.ts';

/**
 * Each entry has both outcomes, and `isCancelled` travels beside them, so the choice of title is
 * left to the reader of the record. The two sorts of packages share one entry.
 */
const titles = {
  care: {
    booked: { en: 'Care at home booked', ar: 'تم حجز الرعاية المنزلية' },
    cancelled: { en: 'Care at home cancelled', ar: 'تم إلغاء الرعاية المنزلية' },
  },
  package: {
    booked: { en: 'Package booked', ar: 'تم حجز الباقة' },
    cancelled: { en: 'Package cancelled', ar: 'تم إلغاء الباقة' },
  },
  order: {
    booked: { en: 'Order received', ar: 'استلمنا طلبك' },
    cancelled: { en: 'Order cancelled', ar: 'تم إلغاء الطلب' },
  },
};

/** Texts that are in the language of the call already, so that one stands for both languages. */
const listed = ({ say }: PatientCall, ...parts: (string | undefined)[]): Words => {
  // Missing parts are removed before joining, so a name and an undefined facility give just the
  // name, with no comma after it.
  const text = parts.filter(Boolean).join(say({ en: ', ', ar: '، ' }));
  return { en: text, ar: text };
};

/**
 * A booking that is neither confirmed nor cancelled is merely holding its times and is left out.
 * Care is also limited to the country of the call, which the package functions below don't do.
 */
const careBooked = (call: PatientCall): Bought[] =>
  Object.values(call.state.careBookings)
    .filter(({ accountId, country }) => accountId === call.account.id && country === call.country)
    // Also those that were cancelled without ever standing, because the money came after the held time.
    .filter(({ isConfirmed, isCancelled }) => isConfirmed || isCancelled)
    .map(booking => {
      const { id, patientId, heldAt, reference, isConfirmed, isCancelled } = booking;
      // Each visit contributes its service names and then its date, so two visits may read "A, B,
      // 25 Dec, C, 27 Dec". A visit without the `services` extension contributes only the date.
      const visits = visitsOf(call, booking).flatMap(({ start = '', extension }) => [
        ...(getExtension(extension, 'services') ?? []).map(service =>
          getExtension(service.extension, 'name'),
        ),
        written(call, Date.parse(start)).formattedDate,
      ]);
      // A confirmed booking without a payment reference stands unpaid. One that was cancelled
      // before confirmation doesn't, even though it also passes the filter above.
      return {
        id,
        patientId,
        bookedAt: heldAt,
        titles: titles.care,
        about: listed(call, ...visits),
        isCancelled: !!isCancelled,
        standsUnpaid: isConfirmed && !reference,
        ...moneyFor(call, id),
        link: `home-care/appointments/detail/${id}`,
      };
    });

const packagesBooked = (call: PatientCall): Bought[] =>
  Object.values(call.state.packageBookings)
    .filter(({ accountId }) => accountId === call.account.id)
    .map(booking => {
      const { id, patientId, bookedAt } = booking;
      // The facility matters only if the patient goes there, so it is left out of the description
      // when the sample is taken at home.
      const { name, facilityName, isHomeSampleCollectionAllowed: isAtHome } = summaryRecord(call, booking);
      return {
        id,
        patientId,
        bookedAt,
        titles: titles.package,
        about: listed(call, name, isAtHome ? undefined : facilityName),
        isCancelled: !!booking.isCancelled,
        standsUnpaid: booking.isPaidThere,
        ...moneyFor(call, id),
        link: `core/mypackage?bookingId=${id}&userId=${patientId}`,
      };
    });

const partnerPackagesBooked = (call: PatientCall): Bought[] =>
  Object.values(call.state.partnerBookings)
    .filter(({ accountId }) => accountId === call.account.id)
    .map(booking => {
      const { patientId, bookedAt, paymentMode } = booking;
      const { service_details: offer, facility } = bookingRecord(call, booking);
      // Partner bookings are known by this prefixed id outside their own store: 7001 becomes
      // CV7001, also when its money is looked up. The link needs the bare number.
      const id = `CV${booking.id}`;
      return {
        id,
        patientId,
        bookedAt,
        titles: titles.package,
        about: listed(call, offer.name, facility.name),
        isCancelled: !!booking.isCancelled,
        standsUnpaid: isPaidThere(paymentMode),
        ...moneyFor(call, id),
        link: `carevia/appointments/detail/${booking.id}`,
      };
    });

function ordersPlaced(call: PatientCall): Bought[] {
  // Comes first because the mapping below reads `givenBack` from the state, and returns settled
  // afterwards would be absent from the sums.
  settleReturns(call);
  return ordersOf(call)
    .filter(({ state }) => state !== 'PENDING')
    .map(order => {
      // Since PENDING is filtered out, any remaining state but PLACED counts as cancelled.
      const { id, patientId, placedAt, state, reference, method } = order;
      const kind = `isRxOrder=${isOnPrescription(order)}&isFlash=${method === 'Flash'}`;
      // Refunds are taken from the running total in the state, not from `moneyFor`, because an
      // order can get money back several times. An order without refunds gets zeros, so readers
      // needn't handle a missing value.
      return {
        id,
        patientId,
        bookedAt: placedAt,
        titles: titles.order,
        about: { en: `Order ${id}`, ar: `رقم الطلب ${id}` },
        isCancelled: state !== 'PLACED',
        standsUnpaid: !reference,
        paid: moneyFor(call, id).paid,
        givenBack: call.state.givenBack[id] ?? { money: 0, points: 0 },
        link: `online-pharmacy/myorders/${id}?${kind}`,
        serviceType: 'epharmacy',
      };
    });
}

/**
 * The sequence here is the sequence of the joined list. A further kind needs only a function from
 * the call to `Bought[]`.
 */
const kinds = [visitsBooked, careBooked, packagesBooked, partnerPackagesBooked, ordersPlaced];

/** All that the people of an account have booked or bought. */
export const boughtBy = (call: PatientCall) => kinds.flatMap(kind => kind(call));
