import { useState } from 'react';
import { catchAndLog } from '@/base/analytics/guard';
import type { InsuranceEntry, SlotItem } from '../../shared/choice';
import { isSameCard } from '../../shared/insurance';
import { isVideo, toMode } from '../../shared/modes';
import { reportCardChoice } from './bookingAnalytics';
import type { BookingInput } from './bookingRequests';
import type { CheckoutParams } from './params';
import { usePayer } from './usePayer';
import type { CheckoutVariant } from './variants';

/**
 * The choices on a checkout: the time, who pays, and whether there is a referral. `newSlot` replaces a time that
 * somebody else has booked.
 */
export function useVisitChoice(
  variant: CheckoutVariant,
  params: CheckoutParams,
  newSlot: SlotItem | undefined,
  onPayer: () => void,
) {
  const mode = toMode(params.selectedConsultationType);
  const [referredCard, setReferredCard] = useState<InsuranceEntry | null>();
  const slot = newSlot ?? params.selectedSlotResource;
  const regularPayer = usePayer(params, mode.value, {
    start: slot.selectedResource.startTime,
    needsValidCard: variant.isInstant && !variant.deliversMedicines,
    onChange: onPayer,
    onCardChosen: card => void catchAndLog(() => reportCardChoice(variant, card)),
  });
  // The care programme's service chooses the insurance itself, even while the cards are being checked.
  const payer = variant.deliversMedicines ? { ...regularPayer, canPay: true } : regularPayer;
  // A referral is valid for one insurance card only.
  const hasReferral =
    isSameCard(payer.card, referredCard) ||
    (!!params.isReferralSelected && isSameCard(payer.card, params.defaultInsurance));
  const input: BookingInput = {
    mode: mode.value,
    slot: slot.selectedResource,
    payerType: payer.type.key,
    insurance: payer.isInsured ? payer.card : null,
    card: payer.card,
    hasReferral,
  };
  return {
    input,
    slot,
    payer,
    isVideo: isVideo(mode),
    hasReferral,
    /** Whether the previous screen has requested the price for the same choices. */
    isUnchanged:
      payer.isUnchanged &&
      hasReferral === (params.isReferralSelected === true) &&
      slot.selectedResource === params.selectedSlotResource.selectedResource,
    haveReferral: () => setReferredCard(payer.card),
  };
}
