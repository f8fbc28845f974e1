import { PAYMENT_MODE } from '@/base/constants/payments';
import { lastDigits, networkOf } from '@/components/money/savedCard';
import { applePayMerchant } from '@/features/payment/shared/applePayMerchant';
import type { Way } from '@/features/payment/shared/purchase';
import type { PartnerRequest } from './partnerPackages';
import type { usePartnerOptions } from './usePartnerOptions';

type Options = ReturnType<typeof usePartnerOptions>;

/** How a package is paid, as the partner is told it and as the payment itself takes it. */
export function partnerWay(
  { key, paymentOptionTypeId, iconUrl, paymentMode }: Options['options'][number],
  selected: Options['selected'],
): { told: PartnerRequest['payment']; way: Way } {
  const card = paymentMode === PAYMENT_MODE.SAVED_CARD ? selected : undefined;
  return {
    told: {
      paymentOptionId: paymentOptionTypeId,
      payment_mode_image_url: iconUrl,
      paymentMode,
      card_id: card?.cardId ?? null,
    },
    way: {
      method: key,
      merchant: applePayMerchant(false),
      savedCard: card && {
        maskedPan: lastDigits(card),
        scheme: networkOf(card),
        cardholderName: '',
        expiry: '',
        recaptureCsc: false,
        cardToken: card.cardId,
      },
    },
  };
}
