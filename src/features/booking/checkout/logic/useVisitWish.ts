import { useState } from 'react';
import { guarded } from '@/base/analytics/guard';
import type { SlotItem } from '../../shared/choice';
import { isVideo, modeOf } from '../../shared/modes';
import { reportCardChoice } from './bookingAnalytics';
import type { Wish } from './bookingBodies';
import { isSameCard } from './insuranceRules';
import type { CheckoutParams } from './params';
import { usePayer } from './usePayer';
import type { CheckoutVariant } from './variants';

/**
 * The choices on a checkout: the time, who pays, and whether there is a referral. `newSlot` replaces a time that was
 * taken.
 */
export function useVisitWish(
  variant: CheckoutVariant,
  params: CheckoutParams,
  newSlot: SlotItem | undefined,
  onPayer: () => void,
) {
  const mode = modeOf(params.selectedConsultationType);
  // A referral counts for one insurance card only.
  const [referredCard, setReferredCard] = useState(
    params.isReferralSelected ? params.defaultInsurance : undefined,
  );
  const payer = usePayer(params, mode.value, {
    needsValidCard: variant.isAtOnce,
    onChange: onPayer,
    onCardChosen: card => void guarded(() => reportCardChoice(variant, card)),
  });
  const hasReferral = isSameCard(payer.card, referredCard);
  const slot = newSlot ?? params.selectedSlotResource;
  const wish: Wish = {
    mode: mode.value,
    slot: slot.selectedResource,
    payerType: payer.type.key,
    insurance: payer.isInsured ? payer.card : null,
    card: payer.card,
    hasReferral,
  };
  return {
    wish,
    slot,
    payer,
    isVideo: isVideo(mode),
    /** Whether this is what the previous screen has asked the price for. */
    isAsBefore: payer.isAsBefore && hasReferral === (params.isReferralSelected === true) && !newSlot,
    haveReferral: () => setReferredCard(payer.card),
  };
}
