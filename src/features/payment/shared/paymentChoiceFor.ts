import { PAYMENT_OPTIONS } from '@/base/constants/payments';
import type { PaymentCard } from '../data/savedCards';
import { applePayMerchant } from './applePayMerchant';
import type { PaymentChoice } from './purchaseAdapter';

/**
 * Converts a saved card to the format of the payment service. Without the card's number the service can't use it, and
 * the buyer enters a new card.
 */
const toCardToken = ({ maskedCardNumber, cardType, cardHolderName, ...card }: PaymentCard) =>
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

/**
 * The payment choice at our own clinics and hospitals for the selected option. Only "pay by card" uses the saved card.
 */
export const paymentChoiceFor = (method: string, card?: PaymentCard, isHospital = false): PaymentChoice => ({
  method,
  savedCard: method === PAYMENT_OPTIONS.PAY_VIA_CARD.key && card ? toCardToken(card) : undefined,
  merchant: applePayMerchant(isHospital),
});
