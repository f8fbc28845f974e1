import { PAYMENT_OPTIONS } from '@/base/constants/payments';
import { applePayMerchant } from '@/features/payment/shared/applePayMerchant';
import type { PaymentChoice } from '@/features/payment/shared/purchaseAdapter';
import type { PaymentCard, PaymentOption } from '../../data/pharmacyCart';
import { opensApplePayFirst } from './applePayToken';
import { modeOf } from './paymentModes';

/**
 * Converts a payment option to the format of the payment engine. If Apple's sheet opens before the order, the payment
 * is completed on a page, as for a card.
 */
export const toPaymentChoice = (option: PaymentOption, card?: PaymentCard): PaymentChoice => ({
  method: opensApplePayFirst(option.paymentMode)
    ? PAYMENT_OPTIONS.PAY_VIA_NEW_CARD.key
    : modeOf(option)!.method,
  savedCard: card && {
    maskedPan: card.maskedCard,
    scheme: card.network ?? '',
    cardholderName: '',
    expiry: card.expiry ?? '',
    recaptureCsc: false,
    cardToken: card.cardId,
  },
  merchant: applePayMerchant(false),
});
