import { patientIdsOf } from '../../accounts.ts';
import { savedCardsOf } from '../../bookings/savedCards.ts';
import { createPaymentOrder } from '../../bookings/createPaymentOrder.ts';
import { refund } from '../../bookings/payments.ts';
import { getBody, type PatientCall, type Service, type VisitorCall } from '../../routers.ts';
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
import { search } from '../../search.ts';
import { partnerPackages, partnerReasons } from '../../seed/partnerPackages.ts';
import { orderRecord } from '../payment/payments.ts';
import type { Sign } from '../../seed/pages/pictures.ts';

/**
 * The wanted packages that can be had at home or at a clinic, as asked. None where the partner has no clinic in the
 * country.
 */
function listed(call: VisitorCall, isWanted: (offer: (typeof partnerPackages)[0]) => boolean) {
  const place = call.query.service_available_at;
  return partnerPackages
    .filter(offer => isWanted(offer) && facilitiesFor(offer, call.country).length > 0)
    .filter(({ where }) => !place || where === place || where === 'both')
    .map(offer => packageRecord(call, offer));
}

/** The booking, and the page on which it is paid. */
function answerFor(call: PatientCall) {
  const booking = bookPackage(call);
  const { paymentMode, amount, id } = booking;
  if (isPaidAtVisit(paymentMode)) return { data: { booking_id: id } };
  const website = `${call.url.origin}/website/${call.country.toLowerCase()}/carevia/payment`;
  const order = createPaymentOrder(call, `CV${id}`, amount, {
    merchantAttributes: { redirectUrl: `${website}/success`, cancelUrl: `${website}/failure` },
    savedCard: { cardToken: getBody<{ payment_info: { card_id: string } }>(call).payment_info.card_id },
  });
  // The application saves a new card by these two numbers.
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

function cancel(call: PatientCall) {
  const booking = getBooking(call);
  if (!call.body.cancellation_reason)
    throw refuse(400, { en: 'Please choose a reason.', ar: 'يرجى اختيار السبب.' });
  if (bookingRecord(call, booking).status === 'Completed')
    throw refuse(409, { en: 'This is over.', ar: 'انتهى هذا الموعد.' });
  // Money that has come after a cancellation goes back too.
  refund(call, `CV${booking.id}`);
  booking.isCancelled = true;
  return { data: { message: call.translate({ en: 'Your booking is cancelled', ar: 'تم إلغاء حجزك' }) } };
}

/** How one can pay the partner. */
export const partnerPaymentOptions = ({ state, account, now, translate, url }: VisitorCall) => {
  const cards = (account ? savedCardsOf(state, account, now) : []).map(
    ({ cardToken: cardId, maskedCardNumber: maskedCard, isDefault, isExpired }) => ({
      cardId,
      maskedCard,
      isDefault,
      isExpired,
    }),
  );
  const option = (paymentMode: string, en: string, ar: string, icon: Sign, more: object = {}) => ({
    paymentMode,
    displayText: translate({ en, ar }),
    iconUrl: `${url.origin}/static/signs/${icon}.svg`,
    paymentOptionTypeId: paymentMode.toLowerCase(),
    ...more,
  });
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

/** Health packages of the partner's houses, and what patients have booked of them. */
export const partnerService: Service = ({ visitors, patients }, at) => {
  for (const language of ['en', 'ar']) {
    // Before those with an id, whose address they share.
    visitors.get(at.GET_PACKAGES_BY_SEARCH_END_POINT(language), call => {
      const { q = '' } = call.query;
      const isAny = /^packages?$/i.test(q.trim());
      return search(q, fits => listed(call, ({ name }) => isAny || fits(name.en, name.ar)));
    });
    visitors.get(at.GET_PACKAGES_END_POINT(language), call => ({ data: listed(call, () => true) }));
    visitors.get(at.PACKAGES(language, ':id'), call => ({
      data: detailRecord(call, getPackage(call.pathParams.id)),
    }));
    visitors.get(at.GET_PACKAGES_BY_CATEGORY_ID_END_POINT(language, ':id'), call => ({
      data: listed(call, ({ category }) => category === call.pathParams.id),
    }));
    visitors.get(at.GET_PACKAGES_FOR_FACILITY_END_POINT(language, ':id'), call => ({
      data: listed(call, offer =>
        facilitiesFor(offer, call.country).some(({ id }) => id === call.pathParams.id),
      ),
    }));
    patients.get(at.GET_ORDERS_END_POINT(language), () => ({}));
    patients.post(at.POST_BOOK_PACKAGE_END_POINT(language, ':packageId', ':facilityId'), answerFor);

    patients.get(at.APPOINTMENTS_CANCELLATION_REASONS(language), ({ translate }) => ({
      data: { cancellation_reasons: partnerReasons.map(translate) },
    }));
    patients.get(at.APPOINTMENTS_END_POINT(language), call => {
      const { state, account, query } = call;
      if (!patientIdsOf(account).includes(query.user_id ?? '')) throw notYours();
      const package_bookings = Object.values(state.partnerBookings)
        .filter(({ patientId }) => patientId === query.user_id)
        .map(booking => bookingRecord(call, booking));
      return { data: { package_bookings } };
    });
    patients.get(`${at.APPOINTMENTS_END_POINT(language)}:id`, call => ({
      data: bookingRecord(call, getBooking(call)),
    }));
    patients.post(at.CANCEL_PACKAGE_APPOINTMENT(language, ':id'), cancel);
  }
};
