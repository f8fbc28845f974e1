import { useState } from 'react';
import { useSelector } from 'react-redux';
import { PAYER_TYPE, PAYMENT_OPTIONS } from '@/base/constants/payments';
import { useRestorableState } from '@/base/navigation/useRestorableState';
import { isSaudiMarket } from '@/base/store/market';
import { useMutation } from '@/server/network/useMutation';
import type { SlotItem } from '../../shared/choice';
import { feeOf } from './fee';
import type { CheckoutParams } from './params';
import type { MissingInput } from './useCheckoutErrors';
import { useIdentity } from './useIdentity';
import { useMedicines } from './useMedicines';
import { useNewTime } from './useNewTime';
import { useVisitChoice } from './useVisitChoice';
import { useVisitOffer } from './useVisitOffer';
import { useVisitPayment } from './useVisitPayment';
import type { CheckoutVariant } from './variants';
import { toBookingParams } from './visit';

/** The state of a checkout. This hook connects the hooks for its parts. */
export function useCheckout(
  variant: CheckoutVariant,
  initialParams: CheckoutParams,
  onMissingInput: (input: MissingInput) => void,
) {
  const [newParams, setNewParams] = useState<CheckoutParams>();
  const params = newParams ? { ...initialParams, ...newParams } : initialParams;
  const isSaudi = useSelector(isSaudiMarket);
  const [chosenMethod, setChosenMethod] = useRestorableState<string>('way to pay');
  const { bookedAppointment, isWorking, checkoutErrors, buy } = useVisitPayment(variant, params, {
    replace: setNewParams,
    onMissingInput,
  });
  const { isChoosingTime, newSlot, reportMissingInput, setNotice } = checkoutErrors;
  const choice = useVisitChoice(variant, params, newSlot, () => setChosenMethod(undefined));
  const { isVideo, slot } = choice;
  const newTime = useNewTime(params, { choice, checkoutErrors, replace: setNewParams });
  const identity = useIdentity(params);
  const { delivery, needsAddress, isOffered } = useMedicines(variant, params, choice, isSaudi);
  const offer = useVisitOffer(variant, params, {
    choice,
    identity,
    bookedAppointment,
    chosenMethod,
    isSaudi,
    nobodyDelivers: delivery.isOutside || !!delivery.error,
    onRefused: error => void checkoutErrors.refuse(error, { payer: payer.type }),
  });
  const { charges, method, payer } = offer;

  const mutation = useMutation(async ({ isConfirmed }: { isConfirmed: boolean }) => {
    if ((identity.isExpired || params.profileMessage) && isVideo) return reportMissingInput('identity');
    // Without a price nothing can be booked, so ask for it again.
    if (!charges) return offer.refetch();
    if (!method) return reportMissingInput('choice');
    const medicines = needsAddress || delivery.isOn ? await delivery.find() : delivery;
    if (needsAddress && medicines.isLoaded && !medicines.address) return reportMissingInput('address');
    // Only now does the app know that nobody delivers to this address. The next press books without the medicines.
    if (!needsAddress && delivery.isOn && medicines.isLoaded && !medicines.isOn)
      return reportMissingInput('address');
    if (method === PAYMENT_OPTIONS.CASH_CARD_ON_DELIVEY.key) {
      if (!medicines.isOn) return reportMissingInput('choice');
      if (!isConfirmed) return setNotice({ kind: 'on delivery' });
    }
    checkoutErrors.clear();
    const booking = toBookingParams(slot, params, medicines.isOn ? medicines.address?.id : undefined);
    const order = {
      input: choice.input,
      booking,
      charges,
      paymentChoice: offer.getPaymentChoice(method),
      medicines,
    };
    await buy(order).catch(error => checkoutErrors.refuse(error, { payer: payer.type, charges }, method));
  });

  return {
    params,
    isVideo,
    slot,
    identity,
    payer,
    savedCards: offer.savedCards,
    rxDelivery: isOffered ? delivery : undefined,
    charges,
    options: offer.options,
    method,
    choose(key: string) {
      setChosenMethod(key);
      checkoutErrors.clear();
    },
    // The user may have added the missing address in the meantime.
    missingInput:
      checkoutErrors.missingInput === 'address' && delivery.address ? undefined : checkoutErrors.missingInput,
    /** The booked appointment. Who pays for it can't be changed any more. */
    bookedAppointment,
    canBook:
      payer.canPay &&
      !offer.isFetching &&
      !(variant.isInstant && charges && feeOf(charges) === undefined) &&
      !(isChoosingTime && !newSlot) &&
      !mutation.isPending &&
      !newTime.isPending &&
      !checkoutErrors.refusal,
    book: () => void mutation.mutateAsync({ isConfirmed: false }),
    /** Call this when the patient has read the costs of paying on delivery. */
    payOnDelivery() {
      setNotice(undefined);
      void mutation.mutateAsync({ isConfirmed: true });
    },
    isWorking: isWorking || delivery.isSearching,
    refusal: isWorking ? undefined : checkoutErrors.refusal,
    notice: checkoutErrors.notice,
    closeNotice: () => setNotice(undefined),
    haveReferral() {
      setNotice(undefined);
      choice.haveReferral();
    },
    /** The patient wants to get a referral first. Until then the checkout shows the price without insurance. */
    payThemselves() {
      setNotice(undefined);
      payer.choose(PAYER_TYPE.SELF_PAY);
    },
    /** The patient shows the insurance card at the clinic, and pays there. */
    showCardAtClinic() {
      payer.choose(PAYER_TYPE.SELF_PAY);
      setChosenMethod(PAYMENT_OPTIONS.PAY_AT_CLINIC.key);
    },
    isChoosingTime,
    newSlot,
    takenTimeCount: checkoutErrors.takenTimeCount,
    chooseSlot: (chosenSlot: SlotItem) => void newTime.choose(chosenSlot),
  };
}
