import { PAYMENT_STATUS } from '@/base/constants/payments';
import { DYNAMIC_PAYMENT_CALLBACK_URL, DYNAMIC_WEBSITE_URL } from '@/base/constants/websites';
import { userZoneValueSendToAPIs } from '@/base/helpers/zones';
import { store } from '@/base/store/store';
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
import { sendRequest } from '@/server/network/sendRequest';
import { isSuccessStatus } from './isSuccessStatus';

/** A saved payment card, as its service returns it. */
export type StoredCard = SavedCardRecord & { cardId?: string };

/** Whether the request has succeeded, and the message of the service. */
export interface CardServiceResult {
  isDone: boolean;
  message?: string;
}

/** There are two versions of the card service, with different requests. */
export interface CardService {
  list: (userId: string) => Promise<{ cards: StoredCard[]; message?: string }>;
  makeDefault: (userId: string, card: StoredCard) => Promise<CardServiceResult>;
  remove: (userId: string, card: StoredCard) => Promise<CardServiceResult>;
  /** Undefined if the user has cancelled. */
  add: (userId: string) => Promise<CardServiceResult | undefined>;
}

/**
 * The service finds a card by its own values, including null. A renewed card can have the same number, so the expiry
 * date is needed, too.
 */
const getCardIdentity = (userId: string, card: StoredCard) => ({
  userId,
  cardNumber: card.maskedCardNumber ?? null,
  cardType: card.cardType ?? null,
  expiry: getExpiryDate(card),
});

/** The URL of the capture contains the ids of the payment and of the capture. */
function getReferences(payment: CardPayment) {
  const href = payment._embedded?.['cnp:capture']?.[0]?._links?.self?.href ?? '';
  const [paymentReferenceId, captureReferenceId] = href.split('/payments/')[1]?.split('/captures/') ?? [];
  return paymentReferenceId && captureReferenceId ? { captureReferenceId, paymentReferenceId } : undefined;
}

const failedStates: (string | undefined)[] = [PAYMENT_STATUS.FAILED, PAYMENT_STATUS.AWAIT_3DS];

async function initiateAddNewCard(userId: string): Promise<CardServiceResult | undefined> {
  const [redirectUrl, cancelUrl] = [`${DYNAMIC_WEBSITE_URL()}managepayment`, DYNAMIC_PAYMENT_CALLBACK_URL()];
  const merchantAttributes = { redirectUrl, cancelUrl, skipConfirmationPage: true };
  const payment = { language: currentLanguage(), merchantAttributes };
  const order = await sendRequest(addNewCard, { params: { userId, payment }, showLoader: true });
  // Without a reference, the card that the user enters couldn't be saved.
  if (!order.reference) return { isDone: false };
  const resultsByUrl: Record<string, PaymentPageResult> = { [redirectUrl]: 'done', [cancelUrl]: 'left' };
  const pageResult = await initiateCardPayment({ ...order, endings: resultsByUrl });
  if (pageResult === 'left') return undefined;
  if (pageResult === 'pageFailed') return { isDone: false };

  const statusParams = { order_ref_id: order.reference, params: { userId } };
  const status = await sendRequest(getCardStatus, { params: statusParams, showLoader: true });
  // After a refused card, the payment page accepts another one, and the answer contains both payments.
  const paymentRecord = status._embedded?.payment?.find(({ state }) => !failedStates.includes(state));
  const references = paymentRecord && getReferences(paymentRecord);
  if (!references) return { isDone: false, message: status.errorMessage };
  const params = { userId, isSaveCard: true, isFromManagePayment: true, ...references };
  const card = { refID: order.reference, params, body: paymentRecord.savedCard ?? {} };
  const { statusCode, message } = await sendRequest(saveNewCard, { params: card, showLoader: true });
  return { isDone: isSuccessStatus(statusCode), message };
}

/** The first version of the service identifies a card by its number, type and expiry date. */
export const firstCardService: CardService = {
  async list(userId) {
    const params = userZoneValueSendToAPIs({ userId, savedCards: true, refreshCache: true });
    const answer = await sendRequest(getCommonServiceData, { params, showLoader: false });
    const savedCards = answer.body?.savedCards ?? [];
    // If there are no cards left, the answer can lack this field, and the stored list would stay.
    store.dispatch(updateIdentityLocalData({ savedCards }));
    return { cards: savedCards, message: (answer as { message?: string }).message };
  },
  async makeDefault(userId, card) {
    const { data, message } = await sendRequest(setDefaultCard, { params: getCardIdentity(userId, card) });
    return { isDone: !!data?.length, message };
  },
  async remove(userId, card) {
    const { message } = await sendRequest(removePaymentCard, {
      params: getCardIdentity(userId, card),
    });
    return { isDone: true, message };
  },
  add: initiateAddNewCard,
};
