/*
 * Turns the choices made on the checkout into a price, a payer and the payment options that go
 * with them. The choices go into `usePrice`, its answer is applied to the payer, and only a payer
 * who can still pay keeps the charges. Those charges then decide the kind of facility and the
 * options, so without them the list of options is empty.
 */
import type { Appointment } from 'fhir/r4';
import { catchAndLog } from '@/base/analytics/guard';
import { GA_DOCTORS } from '@/base/analytics/names/doctorEvents';
import { getExtension } from '@/base/helpers/fhir';
import { getSelectedPaymentOption } from '@/components/money/getSelectedPaymentOption';
import { canPayWithApple } from '@/features/payment/shared/applePayMerchant';
import { paymentChoiceFor } from '@/features/payment/shared/paymentChoiceFor';
import { useSavedCards } from '@/features/payment/shared/useSavedCards';
import { reportPrice } from './bookingAnalytics';
import { feeOf } from './fee';
import type { CheckoutParams } from './params';
import { buildPaymentOptions } from './paymentOptions';
import type { useIdentity } from './useIdentity';
import { useOpenPrice } from './useOpenPrice';
import { applyPriceAnswer } from './usePayer';
import { usePrice } from './usePrice';
import type { useVisitChoice } from './useVisitChoice';
import type { CheckoutVariant } from './variants';
import { chosenFacility, facilityTypeOf } from './visit';
import { getHospitalText } from './visitRecord';

interface Options {
  choice: ReturnType<typeof useVisitChoice>;
  identity: ReturnType<typeof useIdentity>;
  /** The booked appointment, if there is one. */
  bookedAppointment?: Appointment;
  /** The chosen payment method. */
  chosenMethod?: string;
  isSaudi: boolean;
  nobodyDelivers: boolean;
  /**
   * Not called for outdated choices, nor for a transient error while an earlier price can stay.
   */
  onRefused: (error: unknown) => void;
}

/** The price of a visit, and the payment options. */
export function useVisitOffer(variant: CheckoutVariant, params: CheckoutParams, options: Options) {
  const { choice, identity, isSaudi } = options;
  const { isVideo, input } = choice;
  const savedCards = useSavedCards();
  // A non-zero `renewals` discards the price passed by the previous screen, and as `round` each
  // change of it requests the price again for the same choices.
  const { charges: answer, ...price } = usePrice({
    params,
    input,
    isUnchanged: choice.isUnchanged && !identity.renewals,
    canPay: choice.payer.canPay,
    bookedAppointment: options.bookedAppointment,
    round: identity.renewals,
    // Runs only for requested prices: a booked appointment or a price passed by the previous
    // screen sends no request.
    onPriced(pricedAppointment) {
      identity.update(pricedAppointment);
      void catchAndLog(() => reportPrice(variant, pricedAppointment));
    },
    onRefused: options.onRefused,
  });
  // A booked visit already has a payer, and the care programme's service chooses the insurance itself.
  const isPayerFixed = !!options.bookedAppointment || variant.deliversMedicines;
  const payer = isPayerFixed ? choice.payer : applyPriceAnswer(choice.payer, answer);
  // `usePrice` has checked `canPay` of the chosen payer; this checks the payer as it is after the
  // answer.
  const charges = payer.canPay ? answer : undefined;
  // Hooks must run on every render, so other variants pass undefined charges instead of skipping
  // the call.
  useOpenPrice({ ...price, charges: variant.isInstant ? charges : undefined });
  const facilityType = facilityTypeOf(chosenFacility(params)?.facilityType, charges);
  // An unknown type counts as no hospital.
  const isHospital = facilityType?.toLowerCase() === GA_DOCTORS.HOSPITAL;
  const offer = charges
    ? (variant.getPaymentOptions ?? buildPaymentOptions)({
        fee: feeOf(charges),
        isVideo,
        // The patient has already postponed the payment of a booked appointment, so this option isn't offered again.
        isPayLaterAllowed: !variant.isBooked && (getExtension(charges.extension, 'payLater') ?? false),
        isHospital,
        isSaudi,
        nobodyDelivers: options.nobodyDelivers,
        hasSavedCards: savedCards.cards.length > 0,
        hasApplePay: canPayWithApple(isHospital),
        description:
          (isSaudi && !isVideo && getHospitalText(charges, 'payAtHospitalDisplay')) ||
          getHospitalText(charges, isVideo ? 'checkoutPageSummary' : 'text'),
      })
    : { options: [] };
  // `payer` and `charges` are the values after the answer was applied, not those of `choice`. If
  // no option matches the chosen method, `method` falls back to the preselected one.
  return {
    ...price,
    payer,
    charges,
    savedCards,
    options: offer.options,
    method: getSelectedPaymentOption(offer.options, options.chosenMethod)?.key ?? offer.preselected,
    getPaymentChoice: (method: string) => paymentChoiceFor(method, savedCards.selected, isHospital),
  };
}
