/*
 * Plays the payment gateway: it creates orders for visits, shows their payment page, and settles
 * what the page sends back. openVisitOrder takes the amount from the booking, and orderRecord adds
 * the links to the page. The posted form, the Apple Pay route and the processing route settle an
 * order through pay, which charges it and then updates the booking in call.state. A card that has
 * paid can be saved to the account afterwards.
 */
import { randomUUID } from 'node:crypto';
import { getExtension, toExtensions } from '../../../src/base/helpers/fhir.ts';
import { getBooking, isCancelled } from '../../bookings/bookings.ts';
import type { Payment } from '../../bookings/createPaymentOrder.ts';
import { createPaymentOrder } from '../../bookings/createPaymentOrder.ts';
import { withExtensions } from '../../bookings/extensions.ts';
import { charge, isPaid, getOwnPayment, getPayment } from '../../bookings/payments.ts';
import { isSameCard, saveCard, savedCardsOf } from '../../bookings/savedCards.ts';
import { formatAmount } from '../../formatAmount.ts';
import { callbackPage, page } from '../../page.ts';
import { isPaymentClosed, payForOrder } from '../../pharmacy/payOrder.ts';
import type { PaymentOrder, SavedCard } from '../../records.ts';
import { refuse, type LocalizedText } from '../../refusals.ts';
import { getBody, type Call, type PatientCall, type Service } from '../../routers.ts';

/** A card in the format of the payment gateway. */
const cardRecord = ({ maskedCardNumber, cardType, cardHolderName, expiry, cardToken }: SavedCard) => ({
  maskedPan: maskedCardNumber,
  scheme: cardType,
  cardholderName: cardHolderName,
  expiry,
  cardToken,
  recaptureCsc: false,
});

/**
 * The payment page has no account in its call, so the owner of the cards is taken from the order.
 * An order without a card gives false.
 */
const isCardSaved = ({ state }: Call, { card, userId }: PaymentOrder) =>
  !!state.savedCards[userId]?.some(savedCard => card && isSameCard(savedCard, card));

/** An order in the format of the payment gateway. */
export function orderRecord(call: Call, order: PaymentOrder) {
  const { url } = call;
  const { reference, amount, currency, state, card } = order;
  // The amount stays in hundredths of the currency, as openVisitOrder calculates it. savedCard is
  // undefined until the order has a card.
  const payment = {
    state,
    amount: { value: amount, currencyCode: currency },
    savedCard: card && cardRecord(card),
  };
  return {
    reference,
    amount: { value: amount, currencyCode: currency },
    _links: {
      payment: { href: `${url.origin}/pay/${reference}` },
      applePay: { href: `${url.origin}/pay/${reference}/apple` },
    },
    _embedded: { payment: [payment] },
    isPaymentCardExists: isCardSaved(call, order),
  };
}

const getRequestedPayment = (call: Call) => getPayment(call, call.pathParams.reference);

/**
 * Creates the order for a visit, with the price from the booking and not from the request. A
 * booking without a price, a cancelled one and an online visit that has ended are refused with
 * 409.
 */
function openVisitOrder(call: PatientCall, appointmentId: string) {
  // getBooking reads the id from the path, but here it comes from the body, so it gets a copy of
  // the call with other path parameters.
  const booking = getBooking({ ...call, pathParams: { id: appointmentId } });
  // Rounding is needed because of floating point: 19.99 * 100 is 1998.9999999999998, and the order
  // needs 1999. A price that isn't a number becomes NaN, which the check below refuses.
  const amount = Math.round(Number(getExtension(booking.extension, 'paymentAmount')) * 100);
  const isOnline = getExtension(booking.extension, 'appointmentMode')?.toLowerCase() === 'online';
  // Only online visits end here. A visit in a clinic can still be paid after its end.
  const isOver = isOnline && Date.parse(booking.end!) < call.now;
  if (!Number.isFinite(amount) || isCancelled(booking) || isOver)
    throw refuse(409, { en: 'There is nothing to pay here.', ar: 'لا يوجد مبلغ مستحق.' });
  return createPaymentOrder(call, appointmentId, amount, getBody<{ payment?: Payment }>(call).payment);
}

/** What happens to payments with cards that end with these digits. Payments with all other cards succeed. */
const statesByLastDigit: Record<string, PaymentOrder['state']> = { 2: 'FAILED', 3: 'AWAIT_3DS' };

/**
 * Keeps only the first and last four digits: 4111111111111111 becomes 4111 **** **** 1111. The
 * token is new on each call, even for the same number.
 */
const createCard = (number: string, name: string): SavedCard => ({
  cardToken: randomUUID(),
  maskedCardNumber: `${number.slice(0, 4)} **** **** ${number.slice(-4)}`,
  cardType: number.startsWith('5') ? 'MASTERCARD' : 'VISA',
  cardHolderName: name,
  expiry: '2030-12',
  isDefault: false,
});

/**
 * Charges the order, and updates the booking that was paid: its amount and payment choice may differ from the
 * original plan.
 */
function pay(
  call: Call,
  order: PaymentOrder,
  paymentChoice = isCardSaved(call, order) ? 'payviacards' : 'payviannewcards',
) {
  const { state } = call;
  // A truthy result means the order was dealt with there, so neither the charge nor the booking
  // update follows. The default paymentChoice is worked out before this line, so it tells whether
  // the card was saved before the payment.
  if (payForOrder(call, order)) return;
  charge(call, order);
  // A charge can leave the order unpaid, and then the bookings must stay as they are.
  if (!isPaid(order)) return;
  const { appointmentId: id, amount } = order;
  // The id can belong to a package or to an appointment. The orders that only add a card have ids
  // such as 'card-…', which normally match neither, so nothing is updated for them.
  if (state.packageBookings[id]) Object.assign(state.packageBookings[id], { isPaidThere: false, amount });
  const booking = state.appointments[id];
  if (booking)
    state.appointments[id] = withExtensions(
      booking,
      toExtensions({ paymentCompleted: 'true', paymentChoice }),
    );
}

/** The payment gateway: its orders, and its payment page. */
export const payments: Service = ({ patients, anyone }, endpoints) => {
  patients.post(`${endpoints.BASE_URL}${endpoints.APPOINTMENT_SERVICE_REST_URL}/payment`, call =>
    orderRecord(call, openVisitOrder(call, String(call.body.appointmentId))),
  );
  patients.get(`${endpoints.BASE_URL}${endpoints.GET_PAYMENT_STATUS}/:reference`, call =>
    orderRecord(call, getOwnPayment(call, call.pathParams.reference)),
  );

  anyone.get('/pay/:reference', call => {
    const { amount, currency, card, userId } = getRequestedPayment(call);
    // In a frame, the request for this page doesn't contain the user's language.
    const language = call.state.locales[userId]?.languageCode;
    // The language stored for the order's user comes first. If it's missing or neither Arabic nor
    // English, the language of the call decides.
    const translate = (text: LocalizedText) =>
      language === 'ar' || language === 'en' ? text[language] : call.translate(text);
    // With a known card there is no input field, so the form is posted without a number and the
    // handler below falls back to the order's card.
    const number = card
      ? `<p><bdi dir="ltr">${card.maskedCardNumber}</bdi></p>`
      : `<label>${translate({ en: 'Card number', ar: 'رقم البطاقة' })}<input name="card" inputmode="numeric" autocomplete="off" value="4111111111111111"></label>`;
    // The amount 0 marks an order that only adds a card, so the page says "New card" and "Save".
    // Otherwise 25000 is shown as 250.
    return page(
      translate,
      amount
        ? translate(formatAmount(amount / 100, currency))
        : translate({ en: 'New card', ar: 'بطاقة جديدة' }),
      `<style>
        form { display: grid; gap: 12px } label { display: grid; gap: 4px }
        input, button { font: inherit; min-height: 48px; padding: 0 16px; border: 1px solid #a8a8a8; border-radius: 8px }
        input { direction: ltr } button { background: none } [value=pay] { background: #1e1e1e; color: white }
      </style>
      <form method="post">${number}
        <button name="choice" value="pay">${amount ? translate({ en: 'Pay', ar: 'ادفع' }) : translate({ en: 'Save', ar: 'حفظ' })}</button>
        <button name="choice" value="cancel" formnovalidate>${translate({ en: 'Cancel', ar: 'إلغاء' })}</button></form>`,
    );
  });

  anyone.post('/pay/:reference', call => {
    const order = getRequestedPayment(call);
    const { choice, card = '' } = call.body;
    // Status 303 makes the browser load the target with GET, so reloading it doesn't post the form
    // again. An empty address leads to the general page.
    const redirectTo = (location: string) =>
      new Response(null, { status: 303, headers: { location: location || '/pages/paid' } });
    // This comes before any change to the order, so cancelling leaves it untouched. A closed order
    // isn't charged again and takes the same way out.
    if (choice === 'cancel' || isPaymentClosed(call, order)) return redirectTo(order.cancelUrl);
    // Removes spaces and other separators. The masked number is good enough as a fallback, because
    // only the last digit decides the result and the mask keeps it.
    const digits = String(card).replace(/\D/g, '') || order.card?.maskedCardNumber || '';
    // Has to happen before pay, whose default payment choice looks at the order's card.
    if (!order.card && digits) order.card = createCard(digits, 'Card holder');
    // A number ending in 2 gives FAILED, one ending in 3 gives AWAIT_3DS, and any other, or none
    // at all, CAPTURED.
    const newState = statesByLastDigit[digits.at(-1) ?? ''] ?? 'CAPTURED';
    // The captured state isn't set here but left to pay. An order that's already captured keeps
    // its state when a later attempt fails.
    if (newState === 'CAPTURED') pay(call, order);
    else if (order.state !== 'CAPTURED') order.state = newState;
    // A refused card leads here as well, so the outcome must be read from the order's state, not
    // from the address.
    return redirectTo(order.redirectUrl);
  });

  // The simulator's token is empty, so any string is accepted.
  anyone.post('/pay/:reference/apple', call => {
    if (typeof call.body.token !== 'string')
      throw refuse(400, { en: 'The payment’s token is missing.', ar: 'رمز الدفع غير موجود.' });
    pay(call, getRequestedPayment(call), 'payviaapplepay');
    return {};
  });

  // Completes a payment that the buyer has already confirmed on the phone.
  anyone.get('/pay/:reference/processing', call => {
    const order = getRequestedPayment(call);
    if (order.isAgreed && !isPaymentClosed(call, order)) pay(call, order);
    // Read only after pay, which can change the state; an earlier copy would send a successful
    // payment to cancelUrl.
    const { state, redirectUrl, cancelUrl } = order;
    const location = (state === 'CAPTURED' ? redirectUrl : cancelUrl) || '/pages/paid';
    return new Response(null, { status: 303, headers: { location } });
  });

  anyone.get('/website/:market/:family/payment/:outcome', ({ translate }) => callbackPage(translate));

  patients.post(`${endpoints.BASE_URL}${endpoints.SAVE_NEW_CARD_URL}/:reference`, call => {
    const { state, account, query, translate, pathParams } = call;
    const payment = getOwnPayment(call, pathParams.reference);
    const { card } = payment;
    // Without the wish to save, or without a card, the answer is the stored list as it is.
    if (query.isSaveCard !== 'true' || !card)
      return { statusCode: 201, data: state.savedCards[account.patientId] ?? [] };
    if (!isPaid(payment))
      throw refuse(409, { en: 'This card hasn’t paid.', ar: 'لم يتم الدفع بهذه البطاقة.' });
    return {
      statusCode: 201,
      data: saveCard(call, card),
      message: translate({ en: 'Your card is saved', ar: 'تم حفظ بطاقتك' }),
    };
  });

  // The list belongs to the account of the call; the user in the path has no influence.
  patients.get(`${endpoints.BASE_URL}${endpoints.GET_PAYMENT_LIST}/:user`, ({ state, account, now }) => ({
    data: savedCardsOf(state, account, now).map(card => ({ ...card, recaptureCsc: false })),
  }));
};
