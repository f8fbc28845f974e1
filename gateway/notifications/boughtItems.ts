/*
 * Collects what an account has booked or bought and converts it to `BoughtItem`, so that the code
 * for notifications can treat a nurse's visit and a pharmacy order alike. Each source is a
 * function of the call alone, and `getBoughtItems` concatenates their results. Descriptions are
 * already in the language of the request, whereas titles keep both languages. Orders differ from
 * the rest in that returns are refunded before they are read, and in where their refunds come
 * from.
 */
import { getExtension } from '../../src/base/helpers/fhir.ts';
import { formatDateTime } from '../formatDateTime.ts';
import { visitsOf } from '../homecare/careAppointments.ts';
import { summaryRecord } from '../packages/bookings.ts';
import { bookingRecord, isPaidAtVisit } from '../packages/partner.ts';
import { isOnPrescription } from '../pharmacy/orderRecord.ts';
import { ordersOf } from '../pharmacy/orders.ts';
import { refundReturns } from '../pharmacy/returns.ts';
import type { LocalizedText } from '../refusals.ts';
import type { PatientCall } from '../routers.ts';
import { getPaidAndRefunded } from './getPaidAndRefunded.ts';
import type { BoughtItem } from './itemNotifications.ts';
import { getBookedVisits } from './visits.ts';

/**
 * The keys under `care`, `package` and `order` must stay the same, because an item carries the
 * whole pair and `isCancelled` tells which title applies.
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

/** Joins texts that are already in the language of the request. Both languages get the same text. */
const joinTexts = ({ translate }: PatientCall, ...parts: (string | undefined)[]): LocalizedText => {
  // The separator follows the language too, as Arabic has its own comma. Filtering first avoids a
  // stray separator where a part is undefined or empty.
  const text = parts.filter(Boolean).join(translate({ en: ', ', ar: '، ' }));
  return { en: text, ar: text };
};

/**
 * Times that are only held, without confirmation or cancellation, produce no item. The country
 * must match as well, so care booked in another market doesn't appear.
 */
const getCareBookings = (call: PatientCall): BoughtItem[] =>
  Object.values(call.state.careBookings)
    .filter(({ accountId, country }) => accountId === call.account.id && country === call.country)
    // Include bookings that were cancelled without being confirmed, because the payment came after the times were released.
    .filter(({ isConfirmed, isCancelled }) => isConfirmed || isCancelled)
    .map(booking => {
      const { id, patientId, heldAt, reference, isConfirmed, isCancelled } = booking;
      // `flatMap` puts the names and dates of all visits into one flat list, which `joinTexts` can
      // take as separate parts. The date follows the services of its visit, as in "A, B, 25 Dec".
      const visits = visitsOf(call, booking).flatMap(({ start = '', extension }) => [
        ...(getExtension(extension, 'services') ?? []).map(service =>
          getExtension(service.extension, 'name'),
        ),
        formatDateTime(call, Date.parse(start)).formattedDate,
      ]);
      // The moment at which the times were held serves as the booking time. `isValidUnpaid` needs
      // the confirmation as well as the absent reference, since a booking cancelled for late
      // payment was never valid.
      return {
        id,
        patientId,
        bookedAt: heldAt,
        titles: titles.care,
        description: joinTexts(call, ...visits),
        isCancelled: !!isCancelled,
        isValidUnpaid: isConfirmed && !reference,
        ...getPaidAndRefunded(call, id),
        link: `home-care/appointments/detail/${id}`,
      };
    });

/**
 * Unlike care at home, packages are chosen by account only, whatever the country of the call.
 */
const getPackageBookings = (call: PatientCall): BoughtItem[] =>
  Object.values(call.state.packageBookings)
    .filter(({ accountId }) => accountId === call.account.id)
    .map(booking => {
      const { id, patientId, bookedAt } = booking;
      // For a sample taken at home the facility is passed on as undefined, which `joinTexts`
      // drops.
      const { name, facilityName, isHomeSampleCollectionAllowed: isAtHome } = summaryRecord(call, booking);
      return {
        id,
        patientId,
        bookedAt,
        titles: titles.package,
        description: joinTexts(call, name, isAtHome ? undefined : facilityName),
        isCancelled: !!booking.isCancelled,
        isValidUnpaid: booking.isPaidThere,
        ...getPaidAndRefunded(call, id),
        link: `core/mypackage?bookingId=${id}&userId=${patientId}`,
      };
    });

/**
 * The name and the facility come from the partner's record, but ownership, cancellation and
 * payment mode are read from the stored booking.
 */
const getPartnerBookings = (call: PatientCall): BoughtItem[] =>
  Object.values(call.state.partnerBookings)
    .filter(({ accountId }) => accountId === call.account.id)
    .map(booking => {
      const { patientId, bookedAt, paymentMode } = booking;
      const { service_details: offer, facility } = bookingRecord(call, booking);
      // The prefix belongs to the item's id and to the lookup of payments, so booking 7001 is
      // CV7001 in both. Leaving it out in one place would separate the item from its payments. The
      // link uses the number alone.
      const id = `CV${booking.id}`;
      return {
        id,
        patientId,
        bookedAt,
        titles: titles.package,
        description: joinTexts(call, offer.name, facility.name),
        isCancelled: !!booking.isCancelled,
        isValidUnpaid: isPaidAtVisit(paymentMode),
        ...getPaidAndRefunded(call, id),
        link: `carevia/appointments/detail/${booking.id}`,
      };
    });

function getPlacedOrders(call: PatientCall): BoughtItem[] {
  // Must precede the mapping, which reads `state.givenBack`: a refund made only afterwards
  // wouldn't show until the next call.
  refundReturns(call);
  return ordersOf(call)
    .filter(({ state }) => state !== 'PENDING')
    .map(order => {
      // An order without a payment reference is passed on as valid but unpaid. With PENDING
      // already removed, `isCancelled` is true for any state except PLACED.
      const { id, patientId, placedAt, state, reference, method } = order;
      // Both flags become the words true or false in the link, for example
      // `isRxOrder=false&isFlash=true`.
      const kind = `isRxOrder=${isOnPrescription(order)}&isFlash=${method === 'Flash'}`;
      // Only `paid` is taken from `getPaidAndRefunded`. The refunds are the total kept for this
      // order, so two partial refunds show as one sum, and the fallback of zeros covers orders
      // that had none.
      return {
        id,
        patientId,
        bookedAt: placedAt,
        titles: titles.order,
        description: { en: `Order ${id}`, ar: `رقم الطلب ${id}` },
        isCancelled: state !== 'PLACED',
        isValidUnpaid: !reference,
        paid: getPaidAndRefunded(call, id).paid,
        givenBack: call.state.givenBack[id] ?? { money: 0, points: 0 },
        link: `online-pharmacy/myorders/${id}?${kind}`,
        serviceType: 'epharmacy',
      };
    });
}

/**
 * Items keep this sequence by source and aren't sorted by time. Any function added here must
 * accept the call as its only argument and return an array, which is empty when there is nothing
 * to show.
 */
const sources = [getBookedVisits, getCareBookings, getPackageBookings, getPartnerBookings, getPlacedOrders];

/** Everything that the patients of an account have booked or bought. */
export const getBoughtItems = (call: PatientCall) => sources.flatMap(getItems => getItems(call));
