import type { Appointment } from 'fhir/r4';
import { GA_DOCTORS } from '@/base/analytics/names/doctorEvents';
import { catchAndLog } from '@/base/analytics/guard';
import { getExtension } from '@/base/helpers/fhir';
import { getSelectedPaymentOption } from '@/components/money/getSelectedPaymentOption';
import { canPayWithApple } from '@/features/payment/shared/applePayMerchant';
import { paymentChoiceFor } from '@/features/payment/shared/paymentChoiceFor';
import { useSavedCards } from '@/features/payment/shared/useSavedCards';
import { reportPrice } from './bookingAnalytics';
import { feeOf } from './fee';
import type { CheckoutParams } from './params';
import { buildPaymentOptions } from './paymentOptions';
import { saidIn } from './record';
import type { useIdentity } from './useIdentity';
import { payerBy } from './usePayer';
import { usePrice } from './usePrice';
import type { useVisitWish } from './useVisitWish';
import type { CheckoutVariant } from './variants';
import { chosenFacility } from './visit';

interface Asked {
  choice: ReturnType<typeof useVisitWish>;
  identity: ReturnType<typeof useIdentity>;
  /** The booked appointment, if there is one. */
  held?: Appointment;
  /** The chosen way to pay. */
  chosen?: string;
  isSaudi: boolean;
  nobodyDelivers: boolean;
  onRefused: (error: unknown) => void;
}

/** The price of a visit, and the ways to pay it. */
export function useVisitOffer(variant: CheckoutVariant, params: CheckoutParams, asked: Asked) {
  const { choice, identity, isSaudi } = asked;
  const { isVideo, wish } = choice;
  const savedCards = useSavedCards();
  const { charges: answer, ...price } = usePrice({
    params,
    wish,
    isAsBefore: choice.isAsBefore && !identity.renewals,
    canPay: choice.payer.canPay,
    held: asked.held,
    round: identity.renewals,
    onPriced(answer) {
      identity.update(answer);
      void catchAndLog(() => reportPrice(variant, answer));
    },
    onRefused: asked.onRefused,
  });
  // What is booked has its payer, and the programme's service chooses the insurance itself.
  const isSettled = !!asked.held || variant.bringsMedicines;
  const payer = isSettled ? choice.payer : payerBy(choice.payer, answer);
  const charges = payer.canPay ? answer : undefined;
  const isHospital = chosenFacility(params)?.facilityType?.toLowerCase() !== GA_DOCTORS.CLINIC;
  const offer = charges
    ? (variant.offer ?? buildPaymentOptions)({
        fee: feeOf(charges),
        isVideo,
        // A booked appointment has been left for later already, so that isn't offered again.
        isPayLaterAllowed: !variant.isBooked && (getExtension(charges.extension, 'payLater') ?? false),
        isHospital,
        isSaudi,
        nobodyDelivers: asked.nobodyDelivers,
        hasSavedCards: savedCards.cards.length > 0,
        hasApplePay: canPayWithApple(isHospital),
        description:
          (isSaudi && !isVideo && saidIn(charges, 'payAtHospitalDisplay')) ||
          saidIn(charges, isVideo ? 'checkoutPageSummary' : 'text'),
      })
    : { options: [] };
  return {
    ...price,
    payer,
    charges,
    savedCards,
    options: offer.options,
    method: getSelectedPaymentOption(offer.options, asked.chosen)?.key ?? offer.preselected,
    wayBy: (method: string) => paymentChoiceFor(method, savedCards.selected, isHospital),
  };
}
