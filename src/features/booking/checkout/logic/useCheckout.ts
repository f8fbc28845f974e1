import type { Appointment } from 'fhir/r4';
import { useState } from 'react';
import { useSelector } from 'react-redux';
import { guarded } from '@/base/analytics/guard';
import { GA_DOCTORS } from '@/base/analytics/names/doctorEvents';
import { supportedCountryCodes } from '@/base/constants/app';
import { PAYER_TYPE, PAYMENT_OPTIONS } from '@/base/constants/payments';
import type { RootState } from '@/base/store/state';
import { getLocalizedText } from '@/base/texts/text';
import { createAppointment } from '@/features/appointments/data/appointments';
import { modeOf, isVideo as isVideoMode } from '../../shared/modes';
import { errorMessageToast, informationToast } from '@/server/network/toasts';
import { useAct } from '@/server/network/useAct';
import { ask } from '@/server/network/wrapper';
import { bookingRequest, type Wish } from './bookingBodies';
import { reportBooking, reportCreation, reportPayment } from './bookingAnalytics';
import { confirmUnpaid } from './confirmUnpaid';
import { feeOf } from './fee';
import type { CheckoutParams } from './params';
import { applePayMerchant, canPayWithApple } from './payment/applePayMerchant';
import { payAppointment } from './payment/payAppointment';
import { tellPaymentEnd } from './payment/tellPaymentEnd';
import { buildPaymentOptions, isPaidOnline } from './paymentOptions';
import { flagIn, saidIn } from './record';
import { useHeldAppointment } from './useHeldAppointment';
import { usePayer } from './usePayer';
import { usePrice } from './usePrice';
import { useRxDelivery } from './useRxDelivery';
import { tokenOf, useSavedCards } from './useSavedCards';
import { useSetbacks, type Lacking } from './useSetbacks';
import type { CheckoutVariant } from './variants';
import { bookingAt, facilityOf } from './visit';

/** From the price of a visit to its confirmation: one appointment, paid at most once. */
export function useCheckout(
  variant: CheckoutVariant,
  params: CheckoutParams,
  onLacking: (what: Lacking) => void,
) {
  const isSaudi = useSelector(
    ({ userReducer }: RootState) => userReducer.storedCountryCode === supportedCountryCodes.SA,
  );
  const mode = modeOf(params.selectedConsultationType);
  const isVideo = isVideoMode(mode);

  const [chosenKey, setChosenKey] = useState<string>();
  const [hasReferral, setHasReferral] = useState(params.isReferralSelected === true);
  const [isWorking, setIsWorking] = useState(false);
  const { held, hold, ...standing } = useHeldAppointment(
    variant.isBooked ? params.appointmentData : params.stepBefore?.held,
    params.stepBefore?.hold,
  );
  const setbacks = useSetbacks({ variant, params, hold, onLacking });
  const { isMoving, newSlot, lack, setNotice } = setbacks;
  const payer = usePayer(params, mode.value, () => {
    setChosenKey(undefined);
    setHasReferral(false);
  });
  const savedCards = useSavedCards();
  const { bringsMedicines = false } = variant;
  const isRxOffered = bringsMedicines || !isSaudi;
  const rxDelivery = useRxDelivery(params, isRxOffered, isVideo, bringsMedicines);

  const slot = newSlot ?? params.selectedSlotResource;
  const wish: Wish = {
    mode: mode.value,
    slot: slot.selectedResource,
    payerType: payer.type.key,
    insurance: payer.isInsured ? payer.card : null,
    hasReferral,
  };

  const { charges, ...price } = usePrice({
    params,
    wish,
    isAsBefore: payer.isAsBefore && hasReferral === (params.isReferralSelected === true) && !newSlot,
    canPay: payer.canPay,
    held,
    onRefused: error => setbacks.refuse(error),
  });
  const isHospital = facilityOf(params)?.facilityType?.toLowerCase() !== GA_DOCTORS.CLINIC;
  const offer = charges
    ? (variant.offer ?? buildPaymentOptions)({
        fee: feeOf(charges),
        isVideo,
        // Whoever comes back to pay has left it for later already.
        isPayLaterAllowed: !variant.isBooked && (flagIn(charges, 'payLater') ?? false),
        isHospital,
        isSaudi,
        hasSavedCards: savedCards.cards.length > 0,
        hasApplePay: canPayWithApple(isHospital),
        description: saidIn(charges, isVideo ? 'checkoutPageSummary' : 'text'),
      })
    : { options: [] };
  const method = offer.options.some(({ key }) => key === chosenKey) ? chosenKey : offer.preselected;

  const booking = bookingAt(slot, params, rxDelivery.isOn ? rxDelivery.address?.id : undefined);

  /** Books it at the price on show. Another price is shown before anybody pays it. */
  async function create(shown: Appointment, paymentChoice: string) {
    try {
      const request = bookingRequest(variant, params, wish, shown, paymentChoice);
      const created = await ask(createAppointment, { params: request });
      if (!created?.id) return void errorMessageToast(getLocalizedText('Button.alertMsg'));
      void reportCreation(created);
      hold(created);
      setbacks.endMove();
      if (feeOf(created) === feeOf(shown)) return created;
      informationToast(getLocalizedText('Checkout.priceChanged'));
    } catch (error) {
      setbacks.refuse(error, paymentChoice);
    }
    return undefined;
  }

  async function pay(appointment: Appointment, chosen: string) {
    const card = chosen === PAYMENT_OPTIONS.PAY_VIA_CARD.key ? savedCards.selected : undefined;
    // The payment page takes the place of what covers the checkout.
    setIsWorking(false);
    const outcome = await payAppointment({
      appointment,
      method: chosen,
      savedCard: card && tokenOf(card),
      merchant: applePayMerchant(isHospital),
      booking,
      onSettling: () => setIsWorking(true),
    });
    const isPaid = outcome.end === 'paid' || outcome.end === 'moved on';
    if (isPaid || outcome.end === 'failed')
      void guarded(() =>
        variant.reports
          ? variant.reports.payment(appointment, chosen, isPaid)
          : reportPayment(variant, appointment, chosen, isPaid),
      );

    if (outcome.end === 'left') return;
    if (outcome.end === 'broken') {
      if (chosen !== PAYMENT_OPTIONS.APPLE_PAY.key) return setNotice({ kind: 'page broken' });
      return errorMessageToast(getLocalizedText('MyCart.failedApplePay'));
    }
    if (outcome.end === 'slot')
      return setbacks.chooseAnotherTime(getLocalizedText('DoctorDetails.cachedSlotsUnavaiable'), chosen);
    // A video visit that has to be paid before isn't booked without: one can try again here.
    if (outcome.end === 'failed' && isVideo && !flagIn(appointment, 'payLater'))
      return setNotice({ kind: 'payment failed' });
    tellPaymentEnd(outcome, { appointment, method: chosen, booking });
  }

  const act = useAct(async (isSure: boolean) => {
    if ((params.idExpired || params.profileMessage) && isVideo) return lack('identity');
    // It couldn't be read before. Nobody books at a price they haven't seen.
    if (!charges) return price.readAgain();
    if (!method) return lack('choice');
    if (bringsMedicines && !rxDelivery.address) return lack('address');
    if (method === PAYMENT_OPTIONS.CASH_CARD_ON_DELIVEY.key && !isSure)
      return setNotice({ kind: 'on delivery' });
    setbacks.clear();
    setIsWorking(true);
    try {
      const appointment = standing.latest() ?? (await create(charges, method));
      // Whoever has gone back meanwhile finds it among their appointments, and pays nothing here.
      if (!appointment || !standing.isInFront()) return;
      const insurer = wish.insurance?.resource.policyHolder?.display ?? '';
      void guarded(() =>
        variant.reports
          ? variant.reports.booking(appointment, method, params)
          : reportBooking(variant, appointment, method, insurer),
      );
      if (isPaidOnline(method) && feeOf(appointment) !== 0) await pay(appointment, method);
      else await (variant.confirm ?? confirmUnpaid)(appointment, method, booking);
    } finally {
      setIsWorking(false);
    }
  });

  return {
    isVideo,
    slot,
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
      payer.canPay && !price.isLoading && !(isMoving && !newSlot) && !act.isActing && !setbacks.refusal,
    book: () => void act.run(false),
    /** Whoever pays on delivery has read what that costs. */
    payOnDelivery: () => void act.run(true),
    isWorking,
    refusal: isWorking ? undefined : setbacks.refusal,
    notice: setbacks.notice,
    closeNotice: () => setNotice(undefined),
    haveReferral() {
      setNotice(undefined);
      setHasReferral(true);
    },
    payThemselves() {
      setNotice(undefined);
      payer.choose(PAYER_TYPE.SELF_PAY);
    },
    isMoving,
    newSlot,
    chooseSlot: setbacks.chooseSlot,
  };
}
