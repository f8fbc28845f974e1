/*
 * Offers the partner's packages to visitors and handles the bookings that patients make of them.
 * Lists all run through `getList`, which drops packages without a facility in the caller's
 * country. A purchase creates a booking and, unless it is paid at the visit, a payment order whose
 * id is the booking's id with the prefix `CV`; cancelling builds the same id to refund it.
 * `partnerPaymentOptions` is exported for use elsewhere and supplies the payment modes, including
 * saved cards.
 */
import { patientIdsOf } from '../../accounts.ts';
import { createPaymentOrder } from '../../bookings/createPaymentOrder.ts';
import { refund } from '../../bookings/payments.ts';
import { savedCardsOf } from '../../bookings/savedCards.ts';
import {
  bookPackage,
  getBooking,
  bookingRecord,
  detailRecord,
  facilitiesFor,
  isPaidAtVisit,
  getPackage,
  packageRecord,
} from '../../packages/partner.ts';
import { notYours, refuse } from '../../refusals.ts';
import { getBody, type PatientCall, type Service, type VisitorCall } from '../../routers.ts';
import { search } from '../../search.ts';
import type { IconName } from '../../seed/pages/pictures.ts';
import { partnerPackages, partnerCancelReasons } from '../../seed/partnerPackages.ts';
import { orderRecord } from '../payment/payments.ts';

/**
 * The packages that match `isWanted` and are available at home or at a clinic, as requested. The list is empty if the
 * partner has no clinic in the country.
 */
function getList(call: VisitorCall, isWanted: (offer: (typeof partnerPackages)[0]) => boolean) {
  // Without this parameter the place does not matter. A package marked `both` passes for either
  // place.
  const location = call.query.service_available_at;
  return partnerPackages
    .filter(offer => isWanted(offer) && facilitiesFor(offer, call.country).length > 0)
    .filter(({ where }) => !location || where === location || where === 'both')
    .map(offer => packageRecord(call, offer));
}

/** Books a package. The answer contains the booking, and the payment page unless the patient pays at the visit. */
function buyPackage(call: PatientCall) {
  // Comes first because the payment order needs the id and the amount of the booking.
  const booking = bookPackage(call);
  const { paymentMode, amount, id } = booking;
  // Here no payment order is created, and the answer without a payment URL reflects that.
  if (isPaidAtVisit(paymentMode)) return { data: { booking_id: id } };
  const website = `${call.url.origin}/website/${call.country.toLowerCase()}/carevia/payment`;
  // The prefix has to stay the same as in `cancel`: booking 12 is paid under `CV12` and refunded
  // under `CV12`. With different ids the refund would not find the payment.
  const order = createPaymentOrder(call, `CV${id}`, amount, {
    merchantAttributes: { redirectUrl: `${website}/success`, cancelUrl: `${website}/failure` },
    savedCard: { cardToken: getBody<{ payment_info: { card_id: string } }>(call).payment_info.card_id },
  });
  // The app needs these two ids to save a new card.
  order.redirectUrl += `?buOrderId=CV${id}&pgOrderId=${order.reference}`;
  const record = orderRecord(call, order);
  const { href } = record._links.payment;
  return {
    data: {
      booking_id: id,
      payment_url: href,
      payment_processing_url: order.redirectUrl,
      payment_meta: JSON.stringify(record),
    },
  };
}

/**
 * Both refusals come before the refund, so a request without a reason, or for a visit that is
 * over, changes nothing. A booking that is cancelled already is not turned away by a check of its
 * own.
 */
function cancel(call: PatientCall) {
  const booking = getBooking(call);
  if (!call.body.cancellation_reason)
    throw refuse(400, { en: 'Please choose a reason.', ar: 'يرجى اختيار السبب.' });
  // The status is taken from the record that is built for the app, so this check and the booking
  // shown to the patient agree on what is completed.
  if (bookingRecord(call, booking).status === 'Completed')
    throw refuse(409, { en: 'This is over.', ar: 'انتهى هذا الموعد.' });
  // Refund payments that arrived after a cancellation, too.
  refund(call, `CV${booking.id}`);
  // Follows the refund, so that a refund that throws does not mark the booking as cancelled.
  booking.isCancelled = true;
  return { data: { message: call.translate({ en: 'Your booking is cancelled', ar: 'تم إلغاء حجزك' }) } };
}

/** The payment options for the partner's packages. */
export const partnerPaymentOptions = ({ state, account, now, translate, url }: VisitorCall) => {
  // Visitors who are not signed in have no account and therefore no cards. Only the listed fields
  // go out, with the names that the app expects for them.
  const cards = (account ? savedCardsOf(state, account, now) : []).map(
    ({ cardToken: cardId, maskedCardNumber: maskedCard, isDefault, isExpired }) => ({
      cardId,
      maskedCard,
      isDefault,
      isExpired,
    }),
  );
  // Builds one payment mode. The type id is the mode in lower case, so `APPLE_PAY` gives
  // `apple_pay`. `more` is spread last and would replace a field of the same name.
  const option = (paymentMode: string, en: string, ar: string, icon: IconName, more: object = {}) => ({
    paymentMode,
    displayText: translate({ en, ar }),
    iconUrl: `${url.origin}/static/signs/${icon}.svg`,
    paymentOptionTypeId: paymentMode.toLowerCase(),
    ...more,
  });
  // Saved cards lead the list, but only if there is at least one; otherwise the option is left out
  // altogether.
  return {
    body: {
      options: [
        ...(cards.length
          ? [option('SAVED_CARD', 'Saved card', 'بطاقة محفوظة', 'wallet-cards', { cardInformation: cards })]
          : []),
        option('CARD', 'Card', 'بطاقة', 'credit-card'),
        option('APPLE_PAY', 'Apple Pay', 'Apple Pay', 'smartphone'),
        option('CASH', 'Cash', 'نقدًا', 'banknote'),
        option('COD', 'Pay at the visit', 'الدفع عند الزيارة', 'banknote'),
      ],
    },
  };
};

/** The health packages of the partner, and their bookings. */
export const partnerService: Service = ({ visitors, patients }, endpoints) => {
  // The language is part of the path, so each route is registered once for English and once for
  // Arabic with the same handlers. The texts themselves are chosen by `call.translate`.
  for (const language of ['en', 'ar']) {
    // Must come before the routes with an id, because their paths also match this URL.
    visitors.get(endpoints.GET_PACKAGES_BY_SEARCH_END_POINT(language), call => {
      const { q = '' } = call.query;
      // Somebody who types just `package` or `packages`, in any case and with spaces around it,
      // means no particular name, so every package available in the country matches.
      const isAny = /^packages?$/i.test(q.trim());
      return search(q, matches => getList(call, ({ name }) => isAny || matches(name.en, name.ar)));
    });
    visitors.get(endpoints.GET_PACKAGES_END_POINT(language), call => ({ data: getList(call, () => true) }));
    visitors.get(endpoints.PACKAGES(language, ':id'), call => ({
      data: detailRecord(call, getPackage(call.pathParams.id)),
    }));
    visitors.get(endpoints.GET_PACKAGES_BY_CATEGORY_ID_END_POINT(language, ':id'), call => ({
      data: getList(call, ({ category }) => category === call.pathParams.id),
    }));
    // The facility is looked for among those that `facilitiesFor` gives for the caller's country,
    // so the same id can yield an empty list elsewhere.
    visitors.get(endpoints.GET_PACKAGES_FOR_FACILITY_END_POINT(language, ':id'), call => ({
      data: getList(call, offer =>
        facilitiesFor(offer, call.country).some(({ id }) => id === call.pathParams.id),
      ),
    }));
    // Answers with an empty object; the bookings come from the appointments route below.
    patients.get(endpoints.GET_ORDERS_END_POINT(language), () => ({}));
    patients.post(endpoints.POST_BOOK_PACKAGE_END_POINT(language, ':packageId', ':facilityId'), buyPackage);

    patients.get(endpoints.APPOINTMENTS_CANCELLATION_REASONS(language), ({ translate }) => ({
      data: { cancellation_reasons: partnerCancelReasons.map(translate) },
    }));
    patients.get(endpoints.APPOINTMENTS_END_POINT(language), call => {
      const { state, account, query } = call;
      // The id may be that of the account holder or of a family member, and is checked before any
      // booking is read.
      if (!patientIdsOf(account).includes(query.user_id ?? '')) throw notYours();
      const package_bookings = Object.values(state.partnerBookings)
        .filter(({ patientId }) => patientId === query.user_id)
        .map(booking => bookingRecord(call, booking));
      return { data: { package_bookings } };
    });
    patients.get(`${endpoints.APPOINTMENTS_END_POINT(language)}:id`, call => ({
      data: bookingRecord(call, getBooking(call)),
    }));
    // `cancel` finds the booking through `getBooking(call)`, the same lookup as the route for a
    // single booking.
    patients.post(endpoints.CANCEL_PACKAGE_APPOINTMENT(language, ':id'), cancel);
  }
};
