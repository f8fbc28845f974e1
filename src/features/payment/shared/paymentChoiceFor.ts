import { PAYMENT_OPTIONS } from '@/base/constants/payments';
import type { PaymentCard } from '../data/savedCards';
import { applePayMerchant } from './applePayMerchant';
import type { PaymentChoice } from './purchaseAdapter';

/**
 * A saved card in the payment service's own terms. Without its number the service can't use it, and the buyer enters a
 * new one.
 */
const tokenOf = ({ maskedCardNumber, cardType, cardHolderName, ...card }: PaymentCard) =>
  maskedCardNumber
    ? {
        maskedPan: maskedCardNumber,
        scheme: cardType,
        cardholderName: cardHolderName,
        expiry: card.expiry,
        recaptureCsc: card.recaptureCsc,
        cardToken: card.cardToken,
      }
    : undefined;

/** The way to pay at our own clinics and hospitals for the chosen option. Only "pay by card" uses the saved card. */
export const paymentChoiceFor = (method: string, card?: PaymentCard, isHospital = false): PaymentChoice => ({
  method,
  savedCard: method === PAYMENT_OPTIONS.PAY_VIA_CARD.key && card ? tokenOf(card) : undefined,
  merchant: applePayMerchant(isHospital),
});
