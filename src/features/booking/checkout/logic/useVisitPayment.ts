import type { Appointment } from 'fhir/r4';
import { getLocalizedText } from '@/base/texts/text';
import type { PaymentResult, PaymentChoice } from '@/features/payment/shared/purchaseAdapter';
import { showResultOnCheckout } from '@/features/payment/shared/showResultOnCheckout';
import { usePurchase } from '@/features/payment/shared/usePurchase';
import { errorMessageToast } from '@/server/network/toasts';
import { reportCreation } from './bookingAnalytics';
import { bookingRequest, type Wish } from './bookingBodies';
import { feeOf } from './fee';
import { orderMedicines } from './orderMedicines';
import type { BookingParams, CheckoutParams } from './params';
import { isCallOver } from './record';
import { useStanding } from './useStanding';
import { useSetbacks, type Lacking } from './useSetbacks';
import type { CheckoutVariant } from './variants';
import { bookingAt } from './visit';
import { visitReports } from './visitReports';

/** With these ends nothing is paid, and nobody has read more than that. */
const unpaidEnds: PaymentResult['end'][] = ['left', 'asking', 'broken', 'dearer', 'unseen'];

interface Step {
  /** Continues the checkout with another doctor. */
  replace: (params: CheckoutParams) => void;
  onLacking: (what: Lacking) => void;
}

interface Order {
  wish: Wish;
  booking: BookingParams;
  /** The answer with the price that is shown. */
  charges: Appointment;
  way: PaymentChoice;
  medicines: Parameters<typeof bookingRequest>[5];
}

/** Books and pays one appointment, and deals with the errors. */
export function useVisitPayment(variant: CheckoutVariant, params: CheckoutParams, step: Step) {
  const first = variant.isBooked ? params.appointmentData : params.stepBefore?.held;
  const buying = usePurchase(variant.purchase, {
    initialThing: first && {
      appointment: first,
      booking: bookingAt(params.selectedSlotResource, params),
      isAtOnce: variant.isAtOnce,
    },
    onOrderChange: visit => params.stepBefore?.hold(visit?.appointment),
  });
  const standsHere = useStanding();
  const stands = params.stepBefore?.stands ?? standsHere;
  const setbacks = useSetbacks({
    variant,
    params,
    forgetVisit: () => buying.setOrderedThing(),
    ...step,
  });

  async function buy({ wish, booking, charges, way: choice, medicines }: Order) {
    const { method } = choice;
    const reports = visitReports(variant, params, wish, method);
    let appointment = charges;
    stands();
    /** Without an end it has failed. */
    const noteStanding = (end?: PaymentResult) => {
      const booked = buying.getOrderedThing()?.appointment;
      const isNew = !variant.isBooked || booked?.id !== params.appointmentData.id;
      if (isNew && (!end || unpaidEnds.includes(end.end))) stands(booked);
    };
    const end = await buying
      .buy({
        request() {
          reports.ask(charges);
          return { request: bookingRequest(variant, params, wish, charges, method, medicines), booking };
        },
        shownAmount: feeOf(charges),
        choice,
        onPlaced(visit) {
          void reportCreation(visit.appointment);
          setbacks.endMove();
          // It stands, whatever becomes of its payment, and so does this wish.
          if (booking.rxDeliveryAddressId)
            void orderMedicines(visit.appointment, booking.rxDeliveryAddressId);
        },
        onPaying(visit) {
          ({ appointment } = visit);
          reports.begin(appointment);
        },
      })
      .catch(error => {
        noteStanding();
        throw error;
      });
    noteStanding(end);
    if (!end) return;
    reports.end(appointment, end);
    await showResultOnCheckout(end, method, {
      setNotice(kind) {
        // The patient can try again here, which books the visit again.
        setbacks.setNotice({ kind });
        // A patient who has left the checkout reads the same text with the result of the payment.
        if (kind === 'payment failed' && buying.isScreenFocused())
          errorMessageToast(getLocalizedText('GaTeleconsultation.failureVideoMessage'));
      },
      onLost: () =>
        setbacks.chooseAnotherTime(
          getLocalizedText(
            isCallOver(appointment) ? 'Checkout.callOver' : 'DoctorDetails.cachedSlotsUnavaiable',
          ),
          method,
        ),
    });
  }
  return { held: buying.orderedThing?.appointment, isWorking: buying.isWorking, setbacks, buy };
}
