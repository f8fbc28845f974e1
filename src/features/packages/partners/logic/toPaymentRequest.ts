import { PAYMENT_MODE } from '@/base/constants/payments';
import { lastDigits, networkOf, getExpiryDate } from '@/components/money/savedCard';
import { applePayMerchant } from '@/features/payment/shared/applePayMerchant';
import type { PaymentChoice } from '@/features/payment/shared/purchaseAdapter';
import type { PartnerRequest } from './partnerPackageAdapter';
import type { usePartnerPaymentOptions } from './usePartnerPaymentOptions';

type Options = ReturnType<typeof usePartnerPaymentOptions>;

/** Converts the selected way to pay, for the partner's service and for the payment engine. */
export function toPaymentRequest(
  { key, paymentOptionTypeId, iconUrl, paymentMode }: Options['options'][number],
  selected: Options['selected'],
): { paymentInfo: PartnerRequest['payment']; paymentChoice: PaymentChoice } {
  const card = paymentMode === PAYMENT_MODE.SAVED_CARD ? selected : undefined;
  return {
    paymentInfo: {
      paymentOptionId: paymentOptionTypeId,
      payment_mode_image_url: iconUrl,
      paymentMode,
      card_id: card?.cardId ?? null,
    },
    paymentChoice: {
      method: key,
      merchant: applePayMerchant(false),
      savedCard: card && {
        maskedPan: lastDigits(card),
        scheme: networkOf(card),
        cardholderName: '',
        expiry: getExpiryDate(card) ?? '',
        recaptureCsc: false,
        cardToken: card.cardId,
      },
    },
  };
}
