/*
 * Splits one chosen payment option into `told`, which goes to the partner's service with the
 * booking, and `way`, which the payment engine works with. Both take the card from the same
 * `card`, so `card_id` and `cardToken` can't name different cards.
 */
import { PAYMENT_MODE } from '@/base/constants/payments';
import { lastDigits, networkOf, getExpiryDate } from '@/components/money/savedCard';
import { applePayMerchant } from '@/features/payment/shared/applePayMerchant';
import type { PaymentChoice } from '@/features/payment/shared/purchaseAdapter';
import type { PartnerRequest } from './partnerPackages';
import type { usePartnerOptions } from './usePartnerOptions';

type Options = ReturnType<typeof usePartnerOptions>;

/** The chosen way to pay in two forms: for the partner's service, and for our payment engine. */
export function partnerWay(
  { key, paymentOptionTypeId, iconUrl, paymentMode }: Options['options'][number],
  selected: Options['selected'],
): { told: PartnerRequest['payment']; way: PaymentChoice } {
  // Whatever is in `selected` counts only in the saved-card mode. In any other mode `card_id` is
  // null and `savedCard` is undefined.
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
        expiry: getExpiryDate(card) ?? '',
        recaptureCsc: false,
        cardToken: card.cardId,
      },
    },
  };
}
