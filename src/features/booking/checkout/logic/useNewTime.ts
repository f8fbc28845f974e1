import { PAYER_TYPE } from '@/base/constants/payments';
import { isSameId } from '@/base/helpers/ids';
import { useMutation } from '@/server/network/useMutation';
import { priceVisit } from '../../logic/priceVisit';
import type { SlotItem } from '../../shared/choice';
import { endsBefore } from '../../shared/insurance';
import { toMode } from '../../shared/modes';
import type { CheckoutParams } from './params';
import type { useCheckoutErrors } from './useCheckoutErrors';
import type { useVisitChoice } from './useVisitChoice';
import { chosenFacility } from './visit';

interface Options {
  choice: ReturnType<typeof useVisitChoice>;
  checkoutErrors: ReturnType<typeof useCheckoutErrors>;
  /** Continues the checkout at another clinic. */
  replace: (params: CheckoutParams) => void;
}

/**
 * Chooses another time of the same doctor. For a video call, the new time can belong to another clinic, where other
 * insurances pay and the price differs. On a later day, the insurance card may have expired. Nothing changes until the
 * new price is known.
 */
export function useNewTime(params: CheckoutParams, { choice, checkoutErrors, replace }: Options) {
  const { payer } = choice;
  const mutation = useMutation(async (slot: SlotItem) => {
    const { doctorDetails: doctor, selectedProfile: profile, isInstantGP, isFollowUp } = params;
    const newParams = { ...params, selectedSlotResource: slot };
    const clinic = chosenFacility(newParams);
    const isOtherClinic = clinic && !isSameId(clinic.facilityId, chosenFacility(params)?.facilityId);
    const isCardExpired = !!payer.card && endsBefore(payer.card, slot.selectedResource.startTime);
    const isOtherPayerPossible = payer.isInsured
      ? // Another card may still be valid on that day.
        isCardExpired && payer.cards.length > 1
      : // The patient only had to pay because the card ends before the taken time.
        !!payer.endsOn && !isCardExpired && !payer.paysThemselves;
    if (!clinic || !(isOtherClinic || isOtherPayerPossible)) return checkoutErrors.chooseSlot(slot);
    const mode = toMode(params.selectedConsultationType);
    try {
      const priced = await priceVisit(
        { doctor, clinic, slot: slot.selectedResource, mode },
        {
          profile,
          isInstantGP,
          isFollowUp,
          cardId: isFollowUp ? payer.card?.resource.id : undefined,
          referredCard: choice.hasReferral ? payer.card : undefined,
          paysThemselves: payer.paysThemselves,
        },
      );
      replace(priced);
      checkoutErrors.chooseSlot(slot);
    } catch (error) {
      const request = { payer: payer.paysThemselves ? PAYER_TYPE.SELF_PAY : PAYER_TYPE.INSURANCE };
      await checkoutErrors.refuse(error, request, undefined, { ...newParams, selectedClinic: clinic });
    }
  });
  return { choose: mutation.mutateAsync, isPending: mutation.isPending };
}
