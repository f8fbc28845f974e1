import { PAYER_TYPE } from '@/base/constants/payments';
import { useMutation } from '@/server/network/useMutation';
import { priceVisit } from '../../logic/priceVisit';
import type { SlotItem } from '../../shared/choice';
import { endsBefore } from '../../shared/insurance';
import { modeOf } from '../../shared/modes';
import type { CheckoutParams } from './params';
import type { useSetbacks } from './useSetbacks';
import type { useVisitWish } from './useVisitWish';
import { chosenFacility } from './visit';

interface Options {
  choice: ReturnType<typeof useVisitWish>;
  setbacks: ReturnType<typeof useSetbacks>;
  /** Continues the checkout at another clinic. */
  replace: (params: CheckoutParams) => void;
}

/**
 * Chooses another time of the same doctor. By video that can be at another clinic, where other insurances pay and the visit
 * has a price of its own; by a later day the card may have ended. Until the price is known, nothing changes.
 */
export function useNewTime(params: CheckoutParams, { choice, setbacks, replace }: Options) {
  const { payer } = choice;
  const act = useMutation(async (slot: SlotItem) => {
    const { doctorDetails: doctor, selectedProfile: profile, isInstantGP, isFollowUp } = params;
    const there = { ...params, selectedSlotResource: slot };
    const clinic = chosenFacility(there);
    const isElsewhere = clinic && clinic.facilityId !== chosenFacility(params)?.facilityId;
    // Another card may still pay by then.
    const isCardOver =
      payer.isInsured &&
      payer.cards.length > 1 &&
      !!payer.card &&
      endsBefore(payer.card, slot.selectedResource.startTime);
    if (!clinic || !(isElsewhere || isCardOver)) return setbacks.chooseSlot(slot);
    const mode = modeOf(params.selectedConsultationType);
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
      setbacks.chooseSlot(slot);
    } catch (error) {
      const wanted = { payer: payer.paysThemselves ? PAYER_TYPE.SELF_PAY : PAYER_TYPE.INSURANCE };
      await setbacks.refuse(error, wanted, undefined, { ...there, selectedClinic: clinic });
    }
  });
  return { choose: act.mutate, isPending: act.isPending };
}
