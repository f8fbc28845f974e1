import { useState } from 'react';
import { catchAndLog } from '@/base/analytics/guard';
import type { InsuranceEntry, SlotItem } from '../../shared/choice';
import { isSameCard } from '../../shared/insurance';
import { isVideo, modeOf } from '../../shared/modes';
import { reportCardChoice } from './bookingAnalytics';
import type { Wish } from './bookingBodies';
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
  const [referredCard, setReferredCard] = useState<InsuranceEntry | null>();
  const slot = newSlot ?? params.selectedSlotResource;
  const payer = usePayer(params, mode.value, {
    start: slot.selectedResource.startTime,
    needsValidCard: variant.isAtOnce,
    onChange: onPayer,
    onCardChosen: card => void catchAndLog(() => reportCardChoice(variant, card)),
  });
  // A referral counts for one insurance card only.
  const hasReferral =
    isSameCard(payer.card, referredCard) ||
    (!!params.isReferralSelected && isSameCard(payer.card, params.defaultInsurance));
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
    hasReferral,
    /** Whether this is what the previous screen has asked the price for. */
    isAsBefore:
      payer.isAsBefore &&
      hasReferral === (params.isReferralSelected === true) &&
      slot.selectedResource === params.selectedSlotResource.selectedResource,
    haveReferral: () => setReferredCard(payer.card),
  };
}
