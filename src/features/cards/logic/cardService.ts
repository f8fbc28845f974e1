import { PAYMENT_STATUS } from '@/base/constants/payments';
import { DYNAMIC_PAYMENT_CALLBACK_URL, DYNAMIC_WEBSITE_URL } from '@/base/constants/websites';
import { userZoneValueSendToAPIs } from '@/base/helpers/zones';
import { store } from '@/base/store/handle';
import { currentLanguage } from '@/base/texts/text';
import { getExpiryDate, type SavedCardRecord } from '@/components/money/savedCard';
import {
  addNewCard,
  getCardStatus,
  type CardPayment,
  removePaymentCard,
  saveNewCard,
  setDefaultCard,
} from '@/features/payment/data/savedCards';
import { initiateCardPayment } from '@/platform/payments';
import type { PaymentPageResult } from '@/platform/payments/types';
import { getCommonServiceData, updateIdentityLocalData } from '@/server/network/commonService';
import { sendRequest } from '@/server/network/wrapper';

/** A card as its service knows it. */
export type KeptCard = SavedCardRecord & { cardId?: string };

/** Whether it has worked, and the service's message. */
export interface Told {
  isDone: boolean;
  message?: string;
}

/** There are two generations of the card service. */
export interface CardService {
  list: (userId: string) => Promise<{ cards: KeptCard[]; message?: string }>;
  makeDefault: (userId: string, card: KeptCard) => Promise<Told>;
  remove: (userId: string, card: KeptCard) => Promise<Told>;
  /** Nothing when the person has changed their mind. */
  add: (userId: string) => Promise<Told | undefined>;
}

/**
 * The service finds a card by what it has written itself, and that may be null. A renewed card can have kept its number, so
 * the expiry is a part of that.
 */
const numberOf = (userId: string, card: KeptCard) => ({
  userId,
  cardNumber: card.maskedCardNumber ?? null,
  cardType: card.cardType ?? null,
  expiry: getExpiryDate(card),
});

/** The names of the payment and of its capture stand in the capture's address. */
function referencesIn(payment: CardPayment) {
  const href = payment._embedded?.['cnp:capture']?.[0]?._links?.self?.href ?? '';
  const [paymentReferenceId, captureReferenceId] = href.split('/payments/')[1]?.split('/captures/') ?? [];
  return paymentReferenceId && captureReferenceId ? { captureReferenceId, paymentReferenceId } : undefined;
}

const refused: (string | undefined)[] = [PAYMENT_STATUS.FAILED, PAYMENT_STATUS.AWAIT_3DS];

async function initiateAddNewCard(userId: string): Promise<Told | undefined> {
  const [redirectUrl, cancelUrl] = [`${DYNAMIC_WEBSITE_URL()}managepayment`, DYNAMIC_PAYMENT_CALLBACK_URL()];
  const merchantAttributes = { redirectUrl, cancelUrl, skipConfirmationPage: true };
  const payment = { language: currentLanguage(), merchantAttributes };
  const order = await sendRequest(addNewCard, { params: { userId, payment }, showLoader: true });
  // Without a reference nobody could save what is entered there.
  if (!order.reference) return { isDone: false };
  const endings: Record<string, PaymentPageResult> = { [redirectUrl]: 'done', [cancelUrl]: 'left' };
  const ending = await initiateCardPayment({ ...order, endings });
  if (ending === 'left') return undefined;
  if (ending === 'broken') return { isDone: false };

  const asked = { order_ref_id: order.reference, params: { userId } };
  const status = await sendRequest(getCardStatus, { params: asked, showLoader: true });
  const paid = status._embedded?.payment?.[0];
  const references = paid && !refused.includes(paid.state) && referencesIn(paid);
  if (!references) return { isDone: false, message: status.errorMessage };
  const params = { userId, isSaveCard: true, isFromManagePayment: true, ...references };
  const card = { refID: order.reference, params, body: paid.savedCard ?? {} };
  const { statusCode, message } = await sendRequest(saveNewCard, { params: card, showLoader: true });
  return { isDone: statusCode === 201, message };
}

/** The first generation knows a card by what stands on it. */
export const firstCardService: CardService = {
  async list(userId) {
    const params = userZoneValueSendToAPIs({ userId, savedCards: true, refreshCache: true });
    const answer = await sendRequest(getCommonServiceData, { params, showLoader: false });
    const savedCards = answer.body?.savedCards ?? [];
    // Without the last card the answer may lack this section, and the stored one would stay.
    store.dispatch(updateIdentityLocalData({ savedCards }));
    return { cards: savedCards, message: (answer as { message?: string }).message };
  },
  async makeDefault(userId, card) {
    const { data, message } = await sendRequest(setDefaultCard, { params: numberOf(userId, card) });
    return { isDone: !!data?.length, message };
  },
  async remove(userId, card) {
    const { status, message } = await sendRequest(removePaymentCard, { params: numberOf(userId, card) });
    return { isDone: status === 200, message };
  },
  add: initiateAddNewCard,
};
