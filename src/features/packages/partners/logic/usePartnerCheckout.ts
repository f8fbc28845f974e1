import { useState } from 'react';
import { useRestorableState } from '@/base/navigation/useRestorableState';
import { getSelectedPaymentOption } from '@/components/money/getSelectedPaymentOption';
import { useCurrency } from '@/components/money/useCurrency';
import { mainPaymentFor } from '@/features/payment/data/openPayments';
import { toMinorUnits } from '@/features/payment/shared/amounts';
import { isPaidOnline } from '@/features/payment/shared/isPaidOnline';
import { completeProfile } from '@/features/person/shared/completeProfile';
import { errorToast } from '@/server/network/toasts';
import { useMutation } from '@/server/network/useMutation';
import { isProfileIncomplete } from '@/server/session/profileEntry';
import type { PartnerCheckoutParams } from '../../params';
import { createPartnerReports } from './createPartnerReports';
import { findUnpaidBooking } from './findUnpaidBooking';
import { PARTNER_PACKAGE } from './partnerState';
import { signInFirst } from './signInFirst';
import { toPaymentRequest } from './toPaymentRequest';
import { usePartnerChoice } from './usePartnerChoice';
import { usePartnerPayment } from './usePartnerPayment';
import { usePartnerPaymentOptions } from './usePartnerPaymentOptions';

/** The checkout of a partner's package. It combines the hooks for the choices, the payment options and the payment. */
export function usePartnerCheckout(params: PartnerCheckoutParams) {
  const { payloadWithFilledValues: savedChoices = {}, screen_name, page_type, pellio_category } = params;
  const page = { screen_name, page_type, pellio_category };
  const marketCurrency = useCurrency();
  const [unpaidBooking] = useState(() => findUnpaidBooking(params));
  const { currentBooking, isWorking, problems, buy } = usePartnerPayment(unpaidBooking);
  const choice = usePartnerChoice(params, unpaidBooking, currentBooking);
  const { offer, isAtClinic, userId, member } = choice;
  const isGuest = !userId;
  const paymentOptions = usePartnerPaymentOptions(userId, isAtClinic, savedChoices.selectedCard);
  const [selectedMethod, setSelectedMethod] = useRestorableState(
    'way to pay',
    () =>
      savedChoices.selectedPayOption ??
      (unpaidBooking && mainPaymentFor(PARTNER_PACKAGE, unpaidBooking.bookingId)?.method),
  );
  const option = getSelectedPaymentOption(paymentOptions.options, selectedMethod);

  const fullPrice = toMinorUnits(offer.price ?? 0)!;
  // Some partners write "0.00" if there is no online price.
  const onlinePrice = currentBooking?.amount ?? (toMinorUnits(offer.discount_price) || fullPrice);
  const amountDue = option && isPaidOnline(option.key) ? onlinePrice : fullPrice;

  const signIn = () =>
    signInFirst(page, {
      package: offer,
      selectedClinic: choice.clinic,
      payloadWithFilledValues: {
        selectedOption: choice.option,
        selectedTimeSlot: choice.slotId,
        selectedGender: choice.gender,
        selectedPayOption: selectedMethod,
      },
      profileId: undefined,
    });

  const preparation = useMutation(choice.prepareRequest);
  const submission = useMutation(async () => {
    if (isGuest) return signIn();
    if (!choice.facilitiesQuery.isKnown) choice.facilitiesQuery.refetch();
    if (choice.missingChoice) return problems.showMissingChoice(choice.missingChoice);
    // The clinic has to know the patient.
    if (isAtClinic && member.patient && isProfileIncomplete({ resource: member.patient }))
      return completeProfile({ userId: member.patient.id, referrer_page: 'login_page' });
    if (!paymentOptions.options.length) paymentOptions.refetch();
    if (!option) return problems.showMissingChoice('way to pay');
    const prepared = await preparation.mutateAsync().catch(errorToast);
    if (!prepared) return;
    const { missingChoice, about, place } = prepared;
    if (missingChoice) return problems.showMissingChoice(missingChoice);
    const { paymentInfo, paymentChoice } = toPaymentRequest(option, paymentOptions.selected);
    const request = {
      packageId: String(offer.id),
      name: offer.name,
      facilityId: String(choice.facility!.id),
      about,
      slot: isAtClinic ? undefined : choice.slot,
      payment: paymentInfo,
      due: amountDue,
      place,
    };
    const reports = createPartnerReports(choice, { page, method: option.key, fullPrice, amountDue });
    await buy(request, paymentChoice, { reports, onOutdated: choice.refetch });
  });

  return {
    ...choice,
    /** The names of the screen in reports. */
    page,
    isGuest,
    paymentOptions,
    method: option?.key,
    choose(key: string) {
      setSelectedMethod(key);
      problems.clearMissingChoice();
    },
    problems,
    /** A booking is paid in the currency in which it was made. */
    currency: params.booked?.currency || offer.currency || marketCurrency,
    fullPrice,
    amountDue,
    /** How much the buyer saves by paying online, in percent and as an amount. */
    saving: {
      percent: Math.round((1 - onlinePrice / fullPrice) * 100),
      amount: (fullPrice - onlinePrice) / 100,
    },
    canBook: !submission.isPending,
    book: () => void submission.mutateAsync(),
    isWorking: preparation.isPending || isWorking,
  };
}
