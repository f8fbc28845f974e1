import { Platform } from 'react-native';
import { DYNAMIC_WEBSITE_URL } from '@/base/constants/websites';
import { store } from '@/base/store/store';
import {
  createPaymentForAddCard,
  deleteSavedCardV2,
  getSavedCardsV2,
  markSavedCardAsDefaultV2,
  saveNewCardV2,
} from '@/features/payment/data/savedCards';
import { showHostedPage } from '@/platform/payments/hostedPage';
import { sendRequest } from '@/server/network/sendRequest';
import type { CardService, CardServiceResult } from './cardService';

async function initiateAddNewCardV2(userId: string): Promise<CardServiceResult | undefined> {
  const { email, phoneNumber, name, nameInitials } = store.getState().userReducer.loggedInUser;
  const user = { userId, emailId: email, mobileNumber: phoneNumber, firstName: name, lastName: nameInitials };
  const order = { user, platform: Platform.OS, origin: DYNAMIC_WEBSITE_URL() };
  const { body } = await sendRequest(createPaymentForAddCard, { params: order, showLoader: true });
  const { paymentUrl, paymentGatewayOrderId } = body?.paymentTransactions?.[0] ?? {};
  const { buOrderId, paymentConfirmationUrl, paymentFailedUrl } = body ?? {};
  if (!paymentUrl || !paymentGatewayOrderId || !buOrderId || !paymentConfirmationUrl)
    return { isDone: false };

  const pageResult = await showHostedPage({
    _links: { payment: { href: paymentUrl } },
    endings: {
      [paymentConfirmationUrl]: 'done',
      ...(paymentFailedUrl && { [paymentFailedUrl]: 'pageFailed' }),
    },
  });
  if (pageResult !== 'done') return pageResult === 'left' ? undefined : { isDone: false };
  const params = { paymentGatewayOrderId, businessUnitOrderId: buOrderId, user: { userId } };
  const response = await sendRequest(saveNewCardV2, { params, showLoader: true });
  const { message, errorMessage } = response.body ?? {};
  return { isDone: !!message || !errorMessage, message: message || errorMessage };
}

/** The second version of the service identifies a card by its id. */
export const secondCardService: CardService = {
  async list(userId) {
    const { body } = await sendRequest(getSavedCardsV2, { params: { userId }, showLoader: false });
    return { cards: body?.cardInformation ?? [], message: body?.message };
  },
  async makeDefault(userId, { cardId = '' }) {
    const params = { userId, cardId, markDefault: true };
    const { body } = await sendRequest(markSavedCardAsDefaultV2, { params });
    return { isDone: true, message: body?.message };
  },
  async remove(userId, { cardId = '' }) {
    const { body } = await sendRequest(deleteSavedCardV2, { params: { userId, cardId } });
    return { isDone: true, message: body?.message };
  },
  add: initiateAddNewCardV2,
};
