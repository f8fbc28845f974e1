import { PAYMENT_OPTIONS } from '@/base/constants/payments';
import type { PaymentCard } from '../data/savedCards';
import { applePayMerchant } from './applePayMerchant';
import type { Way } from './purchase';

/** As the payment service calls the parts of a card. Without its number it can't pay there: a new one is asked for. */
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

/** How our own clinics and hospitals are paid by the option that somebody has chosen. Only one of them takes a saved card. */
export const chosenWay = (method: string, card?: PaymentCard, isHospital = false): Way => ({
  method,
  savedCard: method === PAYMENT_OPTIONS.PAY_VIA_CARD.key && card ? tokenOf(card) : undefined,
  merchant: applePayMerchant(isHospital),
});
