import type { SavedCardRecord } from '@/components/money/savedCard';
import type { GatewayOrder } from '@/platform/payments/types';
import { defineRequests } from '@/server/network/defineRequests';
import { EndpointConst } from '@/server/network/endpoints/endpoints';
import { get, post, put, remove } from '@/server/network/send';
import { getQuery, recordUrl, queryWithEmptyValues } from '@/server/network/url';

/** A card as the first version of the service returns it, identified by its masked number and its scheme. */
export interface PaymentCard {
  maskedCardNumber: string;
  cardType: string;
  cardHolderName: string;
  expiry: string;
  cardToken: string;
  recaptureCsc: boolean;
  isDefault: boolean;
  isExpired: boolean;
}

declare module '@/server/network/commonService' {
  interface IdentityData {
    savedCards?: SavedCardRecord[];
  }
}

/** A card as the second version of the service returns it, identified by its id. */
export interface PaymentCardV2 {
  cardId: string;
  maskedCard: string;
  name: string;
  network: string;
  expiry: { year: string; month: string };
  isDefault: boolean;
  isExpired: boolean;
  cardIssuerLogo?: string;
  cardIssuerLogoPNG?: string;
  usedOn?: string;
}

interface CardNumber {
  userId: string;
  cardNumber: string | null;
  cardType: string | null;
  expiry?: string;
}

/** The payment that registers a card, with the URL of its capture. */
export interface CardPayment {
  state?: string;
  savedCard?: object;
  _embedded?: { 'cnp:capture'?: { _links?: { self?: { href?: string } } }[] };
}

interface CardOrder {
  reference?: string;
  errorMessage?: string;
  _embedded?: { payment?: CardPayment[] };
  _links?: GatewayOrder['_links'];
}

/** The query of a request about the card with which an order was paid. */
type CardQuery = Record<string, string | boolean>;
type CardAnswer = { body?: { message?: string; errorMessage?: string } };

const getUrl = (path: string) => EndpointConst.BASE_URL + path;
const getCardUrl = ({ userId, cardId }: { userId: string; cardId: string }) =>
  getUrl(recordUrl(recordUrl(`${EndpointConst.CARDS_V2}/`, userId) + '/', cardId));

/** Requests for the saved cards. Their answers aren't stored, since anybody could pay with the tokens in them. */
export const savedCards = defineRequests('velmocore', {
  getPaymentCards: {
    command: 'GET_PAYMENT_CARDS',
    send: (userId: string, token): Promise<{ data?: PaymentCard[] }> =>
      get(getUrl(recordUrl(`${EndpointConst.GET_PAYMENT_LIST}/`, userId)), token),
  },
  setDefaultCard: {
    command: 'SET_DEFAULT_CARD',
    send: (card: CardNumber, token): Promise<{ data?: PaymentCard[]; message?: string }> =>
      put(getUrl(EndpointConst.SET_DEFAULT_CARD_URL), token, card),
  },
  removePaymentCard: {
    command: 'REMOVE_PAYMENT_CARD',
    send: (card: CardNumber, token): Promise<{ status?: number; message?: string }> =>
      remove(getUrl(EndpointConst.REMOVE_CARD_URL), token, card),
  },
  addNewCard: {
    command: 'ADD_NEW_CARD',
    send: (order: { userId: string; payment: object }, token): Promise<CardOrder> =>
      post(getUrl(EndpointConst.ADD_NEW_CARD_URL), token, order),
  },
  getCardStatus: {
    command: 'GET_CARD_STATUS',
    send: (
      { order_ref_id, params }: { order_ref_id: string; params?: CardQuery },
      token,
    ): Promise<CardOrder> =>
      get(
        getUrl(recordUrl(`${EndpointConst.GET_CARD_STATUS_URL}/`, order_ref_id)) +
          queryWithEmptyValues(params),
        token,
      ),
  },
  saveNewCard: {
    command: 'SAVE_NEW_CARD',
    send: (
      { refID, params, body }: { refID: string; params?: CardQuery; body: object },
      token,
    ): Promise<{ statusCode?: number; data?: PaymentCard[]; message?: string }> =>
      post(
        getUrl(recordUrl(`${EndpointConst.SAVE_NEW_CARD_URL}/`, refID)) + queryWithEmptyValues(params),
        token,
        body,
      ),
  },
  getSavedCardsV2: {
    command: 'GET_SAVED_CARDS_V2',
    send: (
      params: { userId: string; cardId?: string },
      token,
    ): Promise<{ body?: { cardInformation?: PaymentCardV2[]; message?: string } }> =>
      get(getUrl(EndpointConst.CARDS_V2) + getQuery(params), token),
  },
  markSavedCardAsDefaultV2: {
    command: 'MARK_SAVED_CARD_AS_DEFAULT_V2',
    send: (card: { userId: string; cardId: string; markDefault: boolean }, token): Promise<CardAnswer> =>
      put(`${getCardUrl(card)}/markDefault?markDefault=${card.markDefault}`, token, card),
  },
  // Without an id the URL would mean all cards, so `recordUrl` refuses it.
  deleteSavedCardV2: {
    command: 'DELETE_SAVED_CARD_V2',
    send: (card: { userId: string; cardId: string }, token): Promise<CardAnswer> =>
      remove(getCardUrl(card), token, card),
  },
  createPaymentForAddCard: {
    command: 'CREATE_PAYMENT_FOR_ADD_CARD',
    send: (
      order: { user: object; platform: string; origin: string },
      token,
    ): Promise<{
      body?: {
        paymentTransactions?: { paymentUrl: string; paymentGatewayOrderId: string }[];
        buOrderId?: string;
        paymentConfirmationUrl?: string;
        paymentFailedUrl?: string;
      };
    }> => post(getUrl(EndpointConst.CREATE_PAYMENT_TO_ADD_CARD), token, order),
  },
  saveNewCardV2: {
    command: 'SAVE_NEW_CARD_V2',
    send: (
      payment: { paymentGatewayOrderId: string; businessUnitOrderId: string; user: { userId: string } },
      token,
    ): Promise<CardAnswer> => post(getUrl(EndpointConst.CARDS_V2), token, payment),
  },
});

export const {
  getPaymentCards,
  setDefaultCard,
  removePaymentCard,
  addNewCard,
  getCardStatus,
  saveNewCard,
  getSavedCardsV2,
  markSavedCardAsDefaultV2,
  deleteSavedCardV2,
  createPaymentForAddCard,
  saveNewCardV2,
} = savedCards.commands;
