import { randomUUID } from 'node:crypto';
import { saveCard, refuseExpiredCard, savedCardsOf } from '../../bookings/savedCards.ts';
import { createPaymentOrder } from '../../bookings/createPaymentOrder.ts';
import { getOwnPayment } from '../../bookings/payments.ts';
import { getBody, type Call, type PatientCall, type Service } from '../../routers.ts';
import { callbackPage } from '../../page.ts';
import type { PaymentOrder, SavedCard } from '../../records.ts';
import { refuse, type LocalizedText } from '../../refusals.ts';

/** A title and a description, with a comma between them. */
export const noCards: LocalizedText = {
  en: 'No card yet,Add one and pay faster next time.',
  ar: 'لا توجد بطاقة بعد,أضف بطاقة لتدفع بشكل أسرع في المرة القادمة.',
};

/** The cards of an account, and the one that is meant. */
function cardCalled({ state, account }: PatientCall, isMeant: (card: SavedCard) => boolean) {
  const cards = state.savedCards[account.patientId] ?? [];
  const card = cards.find(isMeant);
  if (!card) throw refuse(404, { en: 'There is no such card.', ar: 'هذه البطاقة غير موجودة.' });
  return { cards, card };
}

function makeDefault(call: PatientCall, isMeant: (card: SavedCard) => boolean) {
  const { cards, card } = cardCalled(call, isMeant);
  refuseExpiredCard(card, call.now);
  for (const other of cards) other.isDefault = other === card;
  return call.translate({ en: 'You now pay with this card.', ar: 'ستدفع بهذه البطاقة من الآن.' });
}

function remove(call: PatientCall, isMeant: (card: SavedCard) => boolean) {
  const { cards, card } = cardCalled(call, isMeant);
  call.state.savedCards[call.account.patientId] = cards.filter(other => other !== card);
  return call.translate({ en: 'Your card is removed.', ar: 'تمت إزالة بطاقتك.' });
}

/** An order over nothing, on whose page a new card can be entered. */
const orderOfNothing = (call: PatientCall, redirectUrl?: string, cancelUrl?: string) =>
  createPaymentOrder(call, `card-${randomUUID()}`, 0, { merchantAttributes: { redirectUrl, cancelUrl } });

const pageOf = ({ url }: Call, { reference }: PaymentOrder) => `${url.origin}/pay/${reference}`;
/** Pages outside the application don't say the expiry. */
const byNumber =
  ({ cardNumber, cardType, expiry }: { cardNumber: string; cardType: string; expiry?: string }) =>
  (card: SavedCard) =>
    card.maskedCardNumber === cardNumber && card.cardType === cardType && (!expiry || card.expiry === expiry);
const byId = (id?: string) => (card: SavedCard) => card.cardToken === id;

/** The cards that an account keeps for the next payment, as both generations of the card service have them. */
export const savedCards: Service = ({ patients, anyone }, at) => {
  patients.put(at.BASE_URL + at.SET_DEFAULT_CARD_URL, call => {
    const message = makeDefault(call, byNumber(getBody(call)));
    return { data: savedCardsOf(call.state, call.account, call.now), message };
  });
  patients.delete(at.BASE_URL + at.REMOVE_CARD_URL, call => ({
    message: remove(call, byNumber(getBody(call))),
  }));
  patients.post(at.BASE_URL + at.ADD_NEW_CARD_URL, call => {
    const { redirectUrl, cancelUrl } = getBody<{
      payment: { merchantAttributes: Record<string, string> };
    }>(call).payment.merchantAttributes;
    const order = orderOfNothing(call, redirectUrl, cancelUrl);
    return { reference: order.reference, _links: { payment: { href: pageOf(call, order) } } };
  });
  patients.get(`${at.BASE_URL}${at.GET_CARD_STATUS_URL}/:reference`, call => {
    const { reference, state, card } = getOwnPayment(call, call.pathParams.reference);
    const href = `${call.url.origin}/orders/${reference}/payments/P-${reference}/captures/C-${reference}`;
    const captures = { 'cnp:capture': [{ _links: { self: { href } } }] };
    return { reference, _embedded: { payment: [{ state, savedCard: card, _embedded: captures }] } };
  });

  const second = at.BASE_URL + at.CARDS_V2;
  patients.get(second, ({ state, account, now, translate }) => {
    const cards = savedCardsOf(state, account, now).map(({ cardToken, ...card }) => {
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
    return { body: cards.length ? { cardInformation: cards } : { message: translate(noCards) } };
  });
  patients.put(`${second}/:user/:card/markDefault`, call => ({
    body: { message: makeDefault(call, byId(call.pathParams.card)) },
  }));
  patients.delete(`${second}/:user/:card`, call => ({
    body: { message: remove(call, byId(call.pathParams.card)) },
  }));
  patients.post(at.BASE_URL + at.CREATE_PAYMENT_TO_ADD_CARD, call => {
    const [paymentConfirmationUrl, paymentFailedUrl] = ['success', 'failure'].map(
      ending => `${call.body.origin}managepayment/${ending}`,
    );
    const order = orderOfNothing(call, paymentConfirmationUrl, paymentFailedUrl);
    return {
      body: {
        paymentTransactions: [{ paymentUrl: pageOf(call, order), paymentGatewayOrderId: order.reference }],
        buOrderId: order.appointmentId,
        paymentConfirmationUrl,
        paymentFailedUrl,
      },
    };
  });
  patients.post(second, call => {
    const { card, state } = getOwnPayment(call, String(call.body.paymentGatewayOrderId));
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
  anyone.get('/website/:market/managepayment/:ending', ({ translate }) => callbackPage(translate));
};
