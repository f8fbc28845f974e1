import { useState } from 'react';
import { useRestorableState } from '@/base/navigation/useRestorableState';
import { useCurrency } from '@/components/money/useCurrency';
import { getSelectedPaymentOption } from '@/components/money/getSelectedPaymentOption';
import { mainPaymentFor } from '@/features/payment/data/openPayments';
import { toMinorUnits } from '@/features/payment/shared/amounts';
import { isPaidOnline } from '@/features/payment/shared/isPaidOnline';
import { completeProfile } from '@/features/person/shared/completeProfile';
import { errorToast } from '@/server/network/toasts';
import { useMutation } from '@/server/network/useMutation';
import { isProfileIncomplete } from '@/server/session/profileEntry';
import type { PartnerCheckoutParams } from '../../params';
import { begunOf } from './begunOf';
import { partnerReports } from './partnerReports';
import { PARTNER_PACKAGE } from './partnerState';
import { partnerWay } from './partnerWay';
import { signInFirst } from './signInFirst';
import { usePartnerChoice } from './usePartnerChoice';
import { usePartnerOptions } from './usePartnerOptions';
import { usePartnerPayment } from './usePartnerPayment';

/**
 * The checkout of a partner's package. The choices, the ways to pay and the payment have hooks of their own, which are
 * joined here.
 */
export function usePartnerCheckout(params: PartnerCheckoutParams) {
  const { payloadWithFilledValues: left = {}, screen_name, page_type, pellio_category } = params;
  const page = { screen_name, page_type, pellio_category };
  const inMarket = useCurrency();
  const [begun] = useState(() => begunOf(params));
  const { held, isWorking, setbacks, buy } = usePartnerPayment(begun);
  const choice = usePartnerChoice(params, begun, held);
  const { offer, isAtClinic, userId, member } = choice;
  const isGuest = !userId;
  const ways = usePartnerOptions(userId, isAtClinic, left.selectedCard);
  const [chosen, setChosen] = useRestorableState(
    'way to pay',
    () => left.selectedPayOption ?? (begun && mainPaymentFor(PARTNER_PACKAGE, begun.bookingId)?.method),
  );
  const option = getSelectedPaymentOption(ways.options, chosen);

  const whole = toMinorUnits(offer.price ?? 0)!;
  const online = toMinorUnits(offer.discount_price || offer.price)!;
  const due = option && isPaidOnline(option.key) ? (held?.amount ?? online) : whole;

  const signIn = () =>
    signInFirst(page, {
      package: offer,
      selectedClinic: choice.clinic,
      payloadWithFilledValues: {
        selectedOption: choice.option,
        selectedTimeSlot: choice.slotId,
        selectedGender: choice.gender,
        selectedPayOption: chosen,
      },
      profileId: undefined,
    });

  const settling = useMutation(choice.settle);
  const act = useMutation(async () => {
    if (isGuest) return signIn();
    if (!choice.houses.isKnown) choice.houses.refetch();
    if (choice.lacks) return setbacks.lack(choice.lacks);
    // A clinic has to know whom it examines.
    if (isAtClinic && member.patient && isProfileIncomplete({ resource: member.patient }))
      return completeProfile({ userId: member.patient.id, referrer_page: 'login_page' });
    if (!ways.options.length) ways.refetch();
    if (!option) return setbacks.lack('way to pay');
    const settled = await settling.mutate().catch(errorToast);
    if (!settled) return;
    const { lacks, about, place } = settled;
    if (lacks) return setbacks.lack(lacks);
    const { told, way } = partnerWay(option, ways.selected);
    const request = {
      packageId: offer.id,
      name: offer.name,
      facilityId: choice.facility!.id,
      about,
      slot: isAtClinic ? undefined : choice.slot,
      payment: told,
      due,
      place,
    };
    const reports = partnerReports(choice, { page, method: option.key, whole, due });
    await buy(request, way, { reports, onOutdated: choice.refetch });
  });

  return {
    ...choice,
    /** The page's names in reports. */
    page,
    isGuest,
    ways,
    method: option?.key,
    choose(key: string) {
      setChosen(key);
      setbacks.clear();
    },
    setbacks,
    /** A booking is paid in the money in which it was made. */
    currency: params.booked?.currency || offer.currency || inMarket,
    whole,
    due,
    canBook: !act.isPending,
    book: () => void act.mutate(),
    isWorking: settling.isPending || isWorking,
  };
}
