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
 * What is to be booked: at which time, who pays for it, and whether a doctor has referred its patient. `newSlot` takes the
 * place of a time that is lost.
 */
export function useVisitWish(
  variant: CheckoutVariant,
  params: CheckoutParams,
  newSlot: SlotItem | undefined,
  onPayer: () => void,
) {
  const mode = modeOf(params.selectedConsultationType);
  // Each insurance asks for its own.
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
    /** The screen before has asked the price for the same. */
    isAsBefore: payer.isAsBefore && hasReferral === (params.isReferralSelected === true) && !newSlot,
    haveReferral: () => setReferredCard(payer.card),
  };
}
