/*
 * Lets an account list, choose, remove and add saved cards, through two sets of routes with
 * different formats. Both sets share makeDefault and remove, and differ in how they recognise a
 * card: by masked number and type, or by token. Adding a card goes through a payment order of 0:
 * one request creates it, its payment page takes the card, and a later request reads the outcome.
 * The cards are kept in state.savedCards under the account's patientId.
 */
import { randomUUID } from 'node:crypto';
import { createPaymentOrder } from '../../bookings/createPaymentOrder.ts';
import { getOwnPayment } from '../../bookings/payments.ts';
import { saveCard, refuseExpiredCard, savedCardsOf } from '../../bookings/savedCards.ts';
import { callbackPage } from '../../page.ts';
import type { PaymentOrder, SavedCard } from '../../records.ts';
import { refuse, type LocalizedText } from '../../refusals.ts';
import { getBody, type Call, type PatientCall, type Service } from '../../routers.ts';

/** A title and a description, separated by a comma. */
export const noCardsText: LocalizedText = {
  en: 'No card yet,Add one and pay faster next time.',
  ar: 'لا توجد بطاقة بعد,أضف بطاقة لتدفع بشكل أسرع في المرة القادمة.',
};

/** Finds a saved card, and returns it with all cards of the account. */
function findCard({ state, account }: PatientCall, matches: (card: SavedCard) => boolean) {
  // These are the stored objects, not copies, so makeDefault can change them in place. An account
  // without cards ends in the 404 below.
  const cards = state.savedCards[account.patientId] ?? [];
  const card = cards.find(matches);
  if (!card) throw refuse(404, { en: 'There is no such card.', ar: 'هذه البطاقة غير موجودة.' });
  return { cards, card };
}

/**
 * Makes one card the default. The expiry check comes before the loop, so a refused card leaves the
 * earlier default in place.
 */
function makeDefault(call: PatientCall, matches: (card: SavedCard) => boolean) {
  const { cards, card } = findCard(call, matches);
  refuseExpiredCard(card, call.now);
  // Sets the mark on all cards, so that exactly one is the default afterwards.
  for (const other of cards) other.isDefault = other === card;
  return call.translate({ en: 'You now pay with this card.', ar: 'ستدفع بهذه البطاقة من الآن.' });
}

function remove(call: PatientCall, matches: (card: SavedCard) => boolean) {
  const { cards, card } = findCard(call, matches);
  // Compares by identity, so only the card that was found is removed, even if another has the same
  // number and type.
  call.state.savedCards[call.account.patientId] = cards.filter(other => other !== card);
  return call.translate({ en: 'Your card is removed.', ar: 'تمت إزالة بطاقتك.' });
}

/** Creates a payment order with the amount 0. Its payment page lets the user add a card. */
const createCardOrder = (call: PatientCall, redirectUrl?: string, cancelUrl?: string) =>
  createPaymentOrder(call, `card-${randomUUID()}`, 0, { merchantAttributes: { redirectUrl, cancelUrl } });

/**
 * The path must stay the same as the page route in payments.ts and the link in orderRecord.
 */
const getPaymentPageUrl = ({ url }: Call, { reference }: PaymentOrder) => `${url.origin}/pay/${reference}`;
/** Pages outside this repository don't send the expiry date. */
const matchesNumber =
  ({ cardNumber, cardType, expiry }: { cardNumber: string; cardType: string; expiry?: string }) =>
  (card: SavedCard) =>
    card.maskedCardNumber === cardNumber && card.cardType === cardType && (!expiry || card.expiry === expiry);
/**
 * Without an id nothing matches, because tokens are strings, and findCard answers with 404.
 */
const matchesId = (id?: string) => (card: SavedCard) => card.cardToken === id;

/** The saved cards of an account, in the formats of both versions of the card service. */
export const savedCards: Service = ({ patients, anyone }, endpoints) => {
  patients.put(endpoints.BASE_URL + endpoints.SET_DEFAULT_CARD_URL, call => {
    const message = makeDefault(call, matchesNumber(getBody(call)));
    // Read again after the change, so the answer already shows the new default.
    return { data: savedCardsOf(call.state, call.account, call.now), message };
  });
  patients.delete(endpoints.BASE_URL + endpoints.REMOVE_CARD_URL, call => ({
    message: remove(call, matchesNumber(getBody(call))),
  }));
  patients.post(endpoints.BASE_URL + endpoints.ADD_NEW_CARD_URL, call => {
    const { redirectUrl, cancelUrl } = getBody<{
      payment: { merchantAttributes: Record<string, string> };
    }>(call).payment.merchantAttributes;
    const order = createCardOrder(call, redirectUrl, cancelUrl);
    return { reference: order.reference, _links: { payment: { href: getPaymentPageUrl(call, order) } } };
  });
  patients.get(`${endpoints.BASE_URL}${endpoints.GET_CARD_STATUS_URL}/:reference`, call => {
    const { reference, state, card } = getOwnPayment(call, call.pathParams.reference);
    // The ids of the payment and the capture are derived from the reference: the order abc gives
    // /orders/abc/payments/P-abc/captures/C-abc.
    const href = `${call.url.origin}/orders/${reference}/payments/P-${reference}/captures/C-${reference}`;
    const captures = { 'cnp:capture': [{ _links: { self: { href } } }] };
    // The card and the state are passed on as they are, so a card can appear here even if the
    // order failed.
    return { reference, _embedded: { payment: [{ state, savedCard: card, _embedded: captures }] } };
  });

  const cardsV2Url = endpoints.BASE_URL + endpoints.CARDS_V2;
  patients.get(cardsV2Url, ({ state, account, now, translate }) => {
    const cards = savedCardsOf(state, account, now).map(({ cardToken, ...card }) => {
      // Number drops the leading zero: '2030-05' gives the year '2030' and the month '5'.
      const [year, month] = card.expiry.split('-');
      return {
        cardId: cardToken,
        maskedCard: card.maskedCardNumber,
        name: card.cardHolderName,
        network: card.cardType,
        expiry: { year, month: String(Number(month)) },
        isDefault: card.isDefault,
        isExpired: card.isExpired,
      };
    });
    // An empty list is answered with a text instead of an empty cardInformation.
    return { body: cards.length ? { cardInformation: cards } : { message: translate(noCardsText) } };
  });
  patients.put(`${cardsV2Url}/:user/:card/markDefault`, call => ({
    body: { message: makeDefault(call, matchesId(call.pathParams.card)) },
  }));
  patients.delete(`${cardsV2Url}/:user/:card`, call => ({
    body: { message: remove(call, matchesId(call.pathParams.card)) },
  }));
  patients.post(endpoints.BASE_URL + endpoints.CREATE_PAYMENT_TO_ADD_CARD, call => {
    // The origin is joined without a separator, so it must end with a slash: 'x/' gives
    // 'x/managepayment/success'. The order of the endings matters, as the first becomes the
    // redirectUrl and the second the cancelUrl.
    const [paymentConfirmationUrl, paymentFailedUrl] = ['success', 'failure'].map(
      ending => `${call.body.origin}managepayment/${ending}`,
    );
    const order = createCardOrder(call, paymentConfirmationUrl, paymentFailedUrl);
    // The client gets the order's reference as paymentGatewayOrderId and sends it back to the
    // route below to save the card.
    return {
      body: {
        paymentTransactions: [
          { paymentUrl: getPaymentPageUrl(call, order), paymentGatewayOrderId: order.reference },
        ],
        buOrderId: order.appointmentId,
        paymentConfirmationUrl,
        paymentFailedUrl,
      },
    };
  });
  patients.post(cardsV2Url, call => {
    const { card, state } = getOwnPayment(call, String(call.body.paymentGatewayOrderId));
    // Reaching the confirmation address doesn't prove success, because the payment page sends
    // refused cards there, too. Only a captured order may save its card; otherwise the answer is a
    // normal body with an errorMessage.
    if (!card || state !== 'CAPTURED')
      return {
        body: {
          errorMessage: call.translate({
            en: 'The card was refused. Please try another one.',
            ar: 'رُفضت البطاقة. يرجى تجربة بطاقة أخرى.',
          }),
        },
      };
    saveCard(call, card);
    return { body: { message: call.translate({ en: 'Your card is saved', ar: 'تم حفظ بطاقتك' }) } };
  });

  anyone.get('/website/:market/managepayment', ({ translate }) => callbackPage(translate));
  // Success and failure show the same page, since the outcome is read from the order.
  anyone.get('/website/:market/managepayment/:ending', ({ translate }) => callbackPage(translate));
};
