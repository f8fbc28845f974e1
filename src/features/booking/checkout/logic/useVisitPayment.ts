import type { Appointment } from 'fhir/r4';
import { getExtension } from '@/base/helpers/fhir';
import { getLocalizedText } from '@/base/texts/text';
import type { PaymentResult, PaymentChoice } from '@/features/payment/shared/purchaseAdapter';
import { showResultOnCheckout } from '@/features/payment/shared/showResultOnCheckout';
import { usePurchase } from '@/features/payment/shared/usePurchase';
import { errorMessageToast } from '@/server/network/toasts';
import { isVideo } from '../../shared/modes';
import { reportCreatedAppointment } from './bookingAnalytics';
import { buildBookingRequest, type BookingInput } from './bookingRequests';
import { feeOf } from './fee';
import { orderMedicines } from './orderMedicines';
import type { BookingParams, CheckoutParams } from './params';
import { useCheckoutErrors, type MissingInput } from './useCheckoutErrors';
import { useUnpaidBookingNotice } from './useUnpaidBookingNotice';
import type { CheckoutVariant } from './variants';
import { toBookingParams } from './visit';
import { isCallOver } from './visitRecord';
import { visitReports } from './visitReports';

/** After these results nothing is paid, and the patient hasn't been told that the visit is booked. */
const unpaidResults: PaymentResult['end'][] = [
  'left',
  'awaitingConsent',
  'pageFailed',
  'priceChanged',
  'notFound',
];

interface Options {
  /** Continues the checkout with another doctor. */
  replace: (params: CheckoutParams) => void;
  onMissingInput: (input: MissingInput) => void;
}

interface Order {
  input: BookingInput;
  booking: BookingParams;
  /** The answer with the price that is shown. */
  charges: Appointment;
  paymentChoice: PaymentChoice;
  medicines: Parameters<typeof buildBookingRequest>[5];
}

/** Books and pays one appointment, and deals with the errors. */
export function useVisitPayment(variant: CheckoutVariant, params: CheckoutParams, options: Options) {
  const initialAppointment = variant.isBooked
    ? params.appointmentData
    : params.previousStep?.bookedAppointment;
  const purchase = usePurchase(variant.adapter, {
    initialOrder: initialAppointment && {
      appointment: initialAppointment,
      booking: toBookingParams(params.selectedSlotResource, params),
      isAtOnce: variant.isInstant,
    },
    onOrderChange: visit => params.previousStep?.setBookedAppointment(visit?.appointment),
  });
  const setOwnUnpaidVisit = useUnpaidBookingNotice();
  const setUnpaidVisit = params.previousStep?.setUnpaidVisit ?? setOwnUnpaidVisit;
  const checkoutErrors = useCheckoutErrors({
    variant,
    params,
    forgetVisit: () => purchase.setPlacedOrder(),
    ...options,
  });

  async function buy({ input, booking, charges, paymentChoice: choice, medicines }: Order) {
    const { method } = choice;
    const reports = visitReports(variant, params, input, method);
    // If a video visit can't be paid later, the patient can try another card here.
    const mustBePaid =
      !variant.isBooked && isVideo(input.mode) && getExtension(charges.extension, 'payLater') !== true;
    const canTryAgain = (result: PaymentResult) =>
      mustBePaid && result.end === 'failed' && !result.isOrderCancelled && purchase.isScreenFocused();
    let appointment = charges;
    setUnpaidVisit();
    /** Call this without a result if the booking has failed. */
    const updateUnpaidVisit = (result?: PaymentResult) => {
      const booked = purchase.getPlacedOrder()?.appointment;
      const isNew = !variant.isBooked || booked?.id !== params.appointmentData.id;
      if (isNew && (!result || unpaidResults.includes(result.end) || canTryAgain(result)))
        setUnpaidVisit(booked);
    };
    const paymentResult = await purchase
      .buy({
        request() {
          reports.onRequest(charges);
          return {
            request: buildBookingRequest(variant, params, input, charges, method, medicines),
            booking,
          };
        },
        shownAmount: feeOf(charges),
        choice,
        staysAfterRefusal: mustBePaid,
        onPlaced(visit) {
          void reportCreatedAppointment(visit.appointment);
          checkoutErrors.endTimeChoice();
          // The visit stays booked whatever happens to its payment, so its medicines can be ordered now.
          if (booking.rxDeliveryAddressId)
            void orderMedicines(visit.appointment, booking.rxDeliveryAddressId);
        },
        onPaying(visit) {
          ({ appointment } = visit);
          reports.onBooked(appointment);
        },
      })
      .catch(error => {
        updateUnpaidVisit();
        throw error;
      });
    updateUnpaidVisit(paymentResult);
    if (!paymentResult) return;
    reports.onResult(appointment, paymentResult);
    if (canTryAgain(paymentResult)) return checkoutErrors.setNotice({ kind: 'payment failed' });
    await showResultOnCheckout(paymentResult, method, {
      setNotice(kind) {
        // The patient can try again here, which books the visit again.
        checkoutErrors.setNotice({ kind });
        // A patient who has left the checkout reads the same text with the result of the payment.
        if (kind === 'payment failed' && purchase.isScreenFocused())
          errorMessageToast(getLocalizedText('GaTeleconsultation.failureVideoMessage'));
      },
      onLost: () =>
        checkoutErrors.chooseAnotherTime(
          getLocalizedText(
            isCallOver(appointment) ? 'Checkout.callOver' : 'DoctorDetails.cachedSlotsUnavaiable',
          ),
          method,
        ),
    });
  }
  return {
    bookedAppointment: purchase.placedOrder?.appointment,
    isWorking: purchase.isWorking,
    checkoutErrors,
    buy,
  };
}
