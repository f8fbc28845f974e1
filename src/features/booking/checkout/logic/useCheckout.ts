import type { Appointment } from 'fhir/r4';
import { getExtension } from '@/base/helpers/fhir';
import { useState } from 'react';
import { useSelector } from 'react-redux';
import { guarded } from '@/base/analytics/guard';
import { GA_DOCTORS } from '@/base/analytics/names/doctorEvents';
import { supportedCountryCodes } from '@/base/constants/app';
import { PAYER_TYPE, PAYMENT_OPTIONS } from '@/base/constants/payments';
import { useKept } from '@/base/navigation/useKept';
import type { RootState } from '@/base/store/state';
import { wayToPay } from '@/components/money/wayToPay';
import { getLocalizedText } from '@/base/texts/text';
import { modeOf, isVideo as isVideoMode } from '../../shared/modes';
import { applePayMerchant, canPayWithApple } from '@/features/payment/shared/applePayMerchant';
import type { PaymentEnd } from '@/features/payment/shared/purchase';
import { useBuying } from '@/features/payment/shared/useBuying';
import { tokenOf, useSavedCards } from '@/features/payment/shared/useSavedCards';
import { errorMessageToast, informationToast } from '@/server/network/toasts';
import { useAct } from '@/server/network/useAct';
import { bookingRequest, type Wish } from './bookingBodies';
import {
  reportBooking,
  reportCardChoice,
  reportCreation,
  reportLeft,
  reportPayment,
  reportPrice,
} from './bookingAnalytics';
import { feeOf } from './fee';
import { isSameCard } from './insuranceRules';
import type { CheckoutParams } from './params';
import { buildPaymentOptions } from './paymentOptions';
import { saidIn } from './record';
import { useIdentity } from './useIdentity';
import { usePayer } from './usePayer';
import { usePrice } from './usePrice';
import { useRxDelivery } from './useRxDelivery';
import { useSetbacks, type Lacking } from './useSetbacks';
import type { CheckoutVariant } from './variants';
import { bookingAt, chosenFacility } from './visit';

/** From the price of a visit to its confirmation: one appointment, paid at most once. */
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
  const mode = modeOf(params.selectedConsultationType);
  const isVideo = isVideoMode(mode);

  const [chosenKey, setChosenKey] = useKept<string>('way to pay');
  // Each insurance asks for its own.
  const [referredCard, setReferredCard] = useState(
    params.isReferralSelected ? params.defaultInsurance : undefined,
  );
  const first = variant.isBooked ? params.appointmentData : params.stepBefore?.held;
  const buying = useBuying(variant.purchase, {
    first: first && {
      appointment: first,
      booking: bookingAt(params.selectedSlotResource, params),
      isAtOnce: variant.isAtOnce,
    },
    onHold: visit => params.stepBefore?.hold(visit?.appointment),
  });
  const { isWorking } = buying;
  const held = buying.held?.appointment;
  const setbacks = useSetbacks({ variant, params, letGo: () => buying.hold(), replace, onLacking });
  const { isMoving, newSlot, lack, setNotice } = setbacks;
  const payer = usePayer(params, mode.value, {
    needsValidCard: variant.isAtOnce,
    onChange: () => setChosenKey(undefined),
    onCardChosen: card => void guarded(() => reportCardChoice(variant, card)),
  });
  const hasReferral = isSameCard(payer.card, referredCard);
  const identity = useIdentity(params);
  const savedCards = useSavedCards();
  const { bringsMedicines = false } = variant;
  const isRxOffered = bringsMedicines || variant.isAtOnce || (!isSaudi && !variant.isQuick);
  const rxDelivery = useRxDelivery(params, isRxOffered, isVideo, { isAlways: bringsMedicines, variant });
  // Who is seen at once gets the medicines at once, if not from the programme then where they live.
  const needsAddress =
    bringsMedicines ||
    (!!variant.isAtOnce &&
      (payer.isInsured || !getExtension(payer.card?.resource.extension, 'isCdmAppointment')));

  const slot = newSlot ?? params.selectedSlotResource;
  const wish: Wish = {
    mode: mode.value,
    slot: slot.selectedResource,
    payerType: payer.type.key,
    insurance: payer.isInsured ? payer.card : null,
    card: payer.card,
    hasReferral,
  };

  const { charges, ...price } = usePrice({
    params,
    wish,
    isAsBefore:
      payer.isAsBefore &&
      hasReferral === (params.isReferralSelected === true) &&
      !newSlot &&
      !identity.renewals,
    canPay: payer.canPay,
    held,
    round: identity.renewals,
    onPriced(answer) {
      identity.hear(answer);
      void guarded(() => reportPrice(variant, answer));
    },
    onRefused: error => void setbacks.refuse(error),
  });
  const isHospital = chosenFacility(params)?.facilityType?.toLowerCase() !== GA_DOCTORS.CLINIC;
  const offer = charges
    ? (variant.offer ?? buildPaymentOptions)({
        fee: feeOf(charges),
        isVideo,
        // Whoever comes back to pay has left it for later already.
        isPayLaterAllowed: !variant.isBooked && (getExtension(charges.extension, 'payLater') ?? false),
        isHospital,
        isSaudi,
        hasSavedCards: savedCards.cards.length > 0,
        hasApplePay: canPayWithApple(isHospital),
        description:
          (isSaudi && !isVideo && saidIn(charges, 'payAtHospitalDisplay')) ||
          saidIn(charges, isVideo ? 'checkoutPageSummary' : 'text'),
      })
    : { options: [] };
  const method = wayToPay(offer.options, chosenKey)?.key ?? offer.preselected;

  const booking = bookingAt(slot, params, rxDelivery.isOn ? rxDelivery.address?.id : undefined);

  /** What one reads on the checkout itself. All other ends lead on. */
  function tell(end: PaymentEnd, chosen: string) {
    switch (end.end) {
      case 'dearer':
        return informationToast(getLocalizedText('Checkout.priceChanged'));
      case 'broken':
        if (chosen !== PAYMENT_OPTIONS.APPLE_PAY.key) return setNotice({ kind: 'page broken' });
        return errorMessageToast(getLocalizedText('MyCart.failedApplePay'));
      case 'lost':
        return setbacks.chooseAnotherTime(getLocalizedText('DoctorDetails.cachedSlotsUnavaiable'), chosen);
      case 'failed':
        // One can try again here: it is booked anew.
        return end.isCalledOff ? setNotice({ kind: 'payment failed' }) : undefined;
    }
  }

  async function buy(shown: Appointment, chosen: string) {
    const card = chosen === PAYMENT_OPTIONS.PAY_VIA_CARD.key ? savedCards.selected : undefined;
    let appointment = shown;
    const end = await buying.buy({
      request: () => ({ request: bookingRequest(variant, params, wish, shown, chosen, rxDelivery), booking }),
      shown: feeOf(shown),
      way: { method: chosen, savedCard: card && tokenOf(card), merchant: applePayMerchant(isHospital) },
      onPlaced(visit) {
        void reportCreation(visit.appointment);
        setbacks.endMove();
      },
      onPaying(visit) {
        ({ appointment } = visit);
        const insurer = wish.insurance?.resource.policyHolder?.display ?? '';
        void guarded(() =>
          variant.reports
            ? variant.reports.booking(appointment, chosen, params)
            : reportBooking(variant, appointment, chosen, { insurer, payerType: wish.payerType, params }),
        );
      },
    });
    if (!end) return;
    const isPaid = end.end === 'paid' || end.end === 'gone';
    const reference = 'answer' in end ? end.answer?.reference : undefined;
    if (end.end === 'left') void guarded(() => reportLeft(variant, appointment, chosen));
    if (isPaid || end.end === 'failed')
      void guarded(() =>
        variant.reports
          ? variant.reports.payment(appointment, chosen, isPaid)
          : reportPayment(variant, appointment, chosen, isPaid, reference),
      );
    await tell(end, chosen);
  }

  const act = useAct(async (isSure: boolean) => {
    if ((identity.isExpired || params.profileMessage) && isVideo) return lack('identity');
    // It couldn't be read before. Nobody books at a price they haven't seen.
    if (!charges) return price.readAgain();
    if (!method) return lack('choice');
    if (needsAddress && !rxDelivery.address) return lack('address');
    if (method === PAYMENT_OPTIONS.CASH_CARD_ON_DELIVEY.key && !isSure)
      return setNotice({ kind: 'on delivery' });
    setbacks.clear();
    await buy(charges, method).catch(error => setbacks.refuse(error, method));
  });

  return {
    params,
    isVideo,
    slot,
    identity,
    payer,
    savedCards,
    /** In Saudi Arabia medicines are brought for the care programme only. */
    rxDelivery: isRxOffered ? rxDelivery : undefined,
    charges,
    options: offer.options,
    method,
    choose(key: string) {
      setChosenKey(key);
      setbacks.clear();
    },
    lacking: setbacks.lacking,
    /** Who pays can't be changed any more. */
    isHeld: !!held,
    canBook:
      payer.canPay &&
      !price.isLoading &&
      !(needsAddress && rxDelivery.isLoading) &&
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
      setReferredCard(payer.card);
    },
    /** Whoever goes for a referral first finds a price when they come back. */
    payThemselves() {
      setNotice(undefined);
      payer.choose(PAYER_TYPE.SELF_PAY);
    },
    /** The clinic sees the card. Until then the patient pays there. */
    showCardAtClinic() {
      payer.choose(PAYER_TYPE.SELF_PAY);
      setChosenKey(PAYMENT_OPTIONS.PAY_AT_CLINIC.key);
    },
    isMoving,
    newSlot,
    chooseSlot: setbacks.chooseSlot,
  };
}
