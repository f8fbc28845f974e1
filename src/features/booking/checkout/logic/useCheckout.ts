import { useState } from 'react';
import { useSelector } from 'react-redux';
import { supportedCountryCodes } from '@/base/constants/app';
import { PAYER_TYPE, PAYMENT_OPTIONS } from '@/base/constants/payments';
import { useKept } from '@/base/navigation/useKept';
import type { RootState } from '@/base/store/state';
import { useAct } from '@/server/network/useAct';
import { feeOf } from './fee';
import type { CheckoutParams } from './params';
import { useIdentity } from './useIdentity';
import { useMedicines } from './useMedicines';
import type { Lacking } from './useSetbacks';
import { useVisitOffer } from './useVisitOffer';
import { useVisitPayment } from './useVisitPayment';
import { useVisitWish } from './useVisitWish';
import type { CheckoutVariant } from './variants';
import { bookingAt } from './visit';

/** From the choice of who pays to a booked visit. Each step has a hook of its own; here stands what they wait for. */
export function useCheckout(
  variant: CheckoutVariant,
  given: CheckoutParams,
  onLacking: (what: Lacking) => void,
) {
  const [next, replace] = useState<CheckoutParams>();
  const params = next ? { ...given, ...next } : given;
  const isSaudi = useSelector(
    ({ userReducer }: RootState) => userReducer.storedCountryCode === supportedCountryCodes.SA,
  );
  const [chosen, setChosen] = useKept<string>('way to pay');
  const { held, isWorking, setbacks, buy } = useVisitPayment(variant, params, { replace, onLacking });
  const { isMoving, newSlot, lack, setNotice } = setbacks;
  const choice = useVisitWish(variant, params, newSlot, () => setChosen(undefined));
  const { payer, isVideo, slot } = choice;
  const identity = useIdentity(params);
  const { delivery, needsAddress, isOffered } = useMedicines(variant, params, choice, isSaudi);
  const offer = useVisitOffer(variant, params, {
    choice,
    identity,
    held,
    chosen,
    isSaudi,
    onRefused: error => void setbacks.refuse(error),
  });
  const { charges, method } = offer;
  const booking = bookingAt(slot, params, delivery.isOn ? delivery.address?.id : undefined);

  const act = useAct(async (isSure: boolean) => {
    if ((identity.isExpired || params.profileMessage) && isVideo) return lack('identity');
    // It couldn't be read before. Nobody books at a price they haven't seen.
    if (!charges) return offer.readAgain();
    if (!method) return lack('choice');
    if (needsAddress && !delivery.address) return lack('address');
    if (method === PAYMENT_OPTIONS.CASH_CARD_ON_DELIVEY.key && !isSure)
      return setNotice({ kind: 'on delivery' });
    setbacks.clear();
    const order = { wish: choice.wish, booking, charges, way: offer.wayBy(method), medicines: delivery };
    await buy(order).catch(error => setbacks.refuse(error, method));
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
    lacking: setbacks.lacking,
    /** Who pays can't be changed any more. */
    isHeld: !!held,
    canBook:
      payer.canPay &&
      !offer.isLoading &&
      !(needsAddress && delivery.isLoading) &&
      !(variant.isAtOnce && charges && feeOf(charges) === undefined) &&
      !(isMoving && !newSlot) &&
      !act.isActing &&
      !setbacks.refusal,
    book: () => void act.run(false),
    /** Whoever pays on delivery has read what that costs. */
    payOnDelivery: () => void act.run(true),
    isWorking,
    refusal: isWorking ? undefined : setbacks.refusal,
    notice: setbacks.notice,
    closeNotice: () => setNotice(undefined),
    haveReferral() {
      setNotice(undefined);
      choice.haveReferral();
    },
    /** Whoever goes for a referral first finds a price when they come back. */
    payThemselves() {
      setNotice(undefined);
      payer.choose(PAYER_TYPE.SELF_PAY);
    },
    /** The clinic sees the card. Until then the patient pays there. */
    showCardAtClinic() {
      payer.choose(PAYER_TYPE.SELF_PAY);
      setChosen(PAYMENT_OPTIONS.PAY_AT_CLINIC.key);
    },
    isMoving,
    newSlot,
    chooseSlot: setbacks.chooseSlot,
  };
}
