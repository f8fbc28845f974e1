import { PAYMENT_OPTIONS } from '@/base/constants/payments';
import { applePayMerchant } from '@/features/payment/shared/applePayMerchant';
import type { PaymentChoice } from '@/features/payment/shared/purchaseAdapter';
import type { PaymentCard, PaymentOption } from '../../data/pharmacyCart';
import { isAgreedFirst } from './agreedPayment';
import { modeOf } from './paymentModes';

/**
 * A way to pay in the payment engine's form. With Apple's sheet before the order, the payment ends on a page, as by
 * card.
 */
export const wayOf = (option: PaymentOption, card?: PaymentCard): PaymentChoice => ({
  method: isAgreedFirst(option.paymentMode) ? PAYMENT_OPTIONS.PAY_VIA_NEW_CARD.key : modeOf(option)!.method,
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
