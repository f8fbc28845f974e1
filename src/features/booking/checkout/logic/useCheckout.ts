import { useState } from 'react';
import { useSelector } from 'react-redux';
import { PAYER_TYPE, PAYMENT_OPTIONS } from '@/base/constants/payments';
import { useRestorableState } from '@/base/navigation/useRestorableState';
import { isSaudiMarket } from '@/base/store/market';
import { useMutation } from '@/server/network/useMutation';
import type { SlotItem } from '../../shared/choice';
import { feeOf } from './fee';
import type { CheckoutParams } from './params';
import { useIdentity } from './useIdentity';
import { useMedicines } from './useMedicines';
import { useNewTime } from './useNewTime';
import type { Lacking } from './useSetbacks';
import { useVisitOffer } from './useVisitOffer';
import { useVisitPayment } from './useVisitPayment';
import { useVisitWish } from './useVisitWish';
import type { CheckoutVariant } from './variants';
import { bookingAt } from './visit';

/** The state of a checkout. Each part has a hook of its own, and this one connects them. */
export function useCheckout(
  variant: CheckoutVariant,
  given: CheckoutParams,
  onLacking: (what: Lacking) => void,
) {
  const [next, replace] = useState<CheckoutParams>();
  const params = next ? { ...given, ...next } : given;
  const isSaudi = useSelector(isSaudiMarket);
  const [chosen, setChosen] = useRestorableState<string>('way to pay');
  const { held, isWorking, setbacks, buy } = useVisitPayment(variant, params, { replace, onLacking });
  const { isMoving, newSlot, lack, setNotice } = setbacks;
  const choice = useVisitWish(variant, params, newSlot, () => setChosen(undefined));
  const { isVideo, slot } = choice;
  const newTime = useNewTime(params, { choice, setbacks, replace });
  const identity = useIdentity(params);
  const { delivery, needsAddress, isOffered } = useMedicines(variant, params, choice, isSaudi);
  const offer = useVisitOffer(variant, params, {
    choice,
    identity,
    held,
    chosen,
    isSaudi,
    nobodyDelivers: delivery.isOutside || !!delivery.error,
    onRefused: error => void setbacks.refuse(error, { payer: payer.type }),
  });
  const { charges, method, payer } = offer;

  const act = useMutation(async (isSure: boolean) => {
    if ((identity.isExpired || params.profileMessage) && isVideo) return lack('identity');
    // Without a price nothing can be booked, so ask for it again.
    if (!charges) return offer.refetch();
    if (!method) return lack('choice');
    const medicines = needsAddress || delivery.isOn ? await delivery.find() : delivery;
    if (needsAddress && medicines.isKnown && !medicines.address) return lack('address');
    // Only now does the page know that nobody brings them there. The next press books without them.
    if (!needsAddress && delivery.isOn && medicines.isKnown && !medicines.isOn) return lack('address');
    if (method === PAYMENT_OPTIONS.CASH_CARD_ON_DELIVEY.key) {
      if (!medicines.isOn) return lack('choice');
      if (!isSure) return setNotice({ kind: 'on delivery' });
    }
    setbacks.clear();
    const booking = bookingAt(slot, params, medicines.isOn ? medicines.address?.id : undefined);
    const order = { wish: choice.wish, booking, charges, way: offer.wayBy(method), medicines };
    await buy(order).catch(error => setbacks.refuse(error, { payer: payer.type, charges }, method));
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
      setChosen(key);
      setbacks.clear();
    },
    // What has been added meanwhile isn't missing any more.
    lacking: setbacks.lacking === 'address' && delivery.address ? undefined : setbacks.lacking,
    /** The appointment once it is booked. Who pays for it can't be changed any more. */
    held,
    canBook:
      payer.canPay &&
      !offer.isLoading &&
      !(variant.isAtOnce && charges && feeOf(charges) === undefined) &&
      !(isMoving && !newSlot) &&
      !act.isPending &&
      !newTime.isPending &&
      !setbacks.refusal,
    book: () => void act.mutate(false),
    /** Called when the patient has read what paying on delivery costs. */
    payOnDelivery() {
      setNotice(undefined);
      void act.mutate(true);
    },
    isWorking: isWorking || delivery.isSearching,
    refusal: isWorking ? undefined : setbacks.refusal,
    notice: setbacks.notice,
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
    /** The patient shows the card at the clinic, and pays there. */
    showCardAtClinic() {
      payer.choose(PAYER_TYPE.SELF_PAY);
      setChosen(PAYMENT_OPTIONS.PAY_AT_CLINIC.key);
    },
    isMoving,
    newSlot,
    lostTimes: setbacks.lostTimes,
    chooseSlot: (wanted: SlotItem) => void newTime.choose(wanted),
  };
}
