import type { Appointment } from 'fhir/r4';
import { getLocalizedText } from '@/base/texts/text';
import type { PaymentEnd, Way } from '@/features/payment/shared/purchase';
import { tellHere } from '@/features/payment/shared/tellHere';
import { useBuying } from '@/features/payment/shared/useBuying';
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
const unpaidEnds: PaymentEnd['end'][] = ['left', 'asking', 'broken', 'dearer', 'unseen'];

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
  way: Way;
  medicines: Parameters<typeof bookingRequest>[5];
}

/** Books and pays one appointment, and deals with the errors. */
export function useVisitPayment(variant: CheckoutVariant, params: CheckoutParams, step: Step) {
  const first = variant.isBooked ? params.appointmentData : params.stepBefore?.held;
  const buying = useBuying(variant.purchase, {
    first: first && {
      appointment: first,
      booking: bookingAt(params.selectedSlotResource, params),
      isAtOnce: variant.isAtOnce,
    },
    onHold: visit => params.stepBefore?.hold(visit?.appointment),
  });
  const standsHere = useStanding();
  const stands = params.stepBefore?.stands ?? standsHere;
  const setbacks = useSetbacks({
    variant,
    params,
    forgetVisit: () => buying.hold(),
    ...step,
  });

  async function buy({ wish, booking, charges, way, medicines }: Order) {
    const { method } = way;
    const reports = visitReports(variant, params, wish, method);
    let appointment = charges;
    stands();
    /** Without an end it has failed. */
    const noteStanding = (end?: PaymentEnd) => {
      const booked = buying.latest()?.appointment;
      const isNew = !variant.isBooked || booked?.id !== params.appointmentData.id;
      if (isNew && (!end || unpaidEnds.includes(end.end))) stands(booked);
    };
    const end = await buying
      .buy({
        request() {
          reports.ask(charges);
          return { request: bookingRequest(variant, params, wish, charges, method, medicines), booking };
        },
        shown: feeOf(charges),
        way,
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
    await tellHere(end, method, {
      // The patient can try again here, which books the visit again.
      setNotice: kind => setbacks.setNotice({ kind }),
      onLost: () =>
        setbacks.chooseAnotherTime(
          getLocalizedText(
            isCallOver(appointment) ? 'Checkout.callOver' : 'DoctorDetails.cachedSlotsUnavaiable',
          ),
          method,
        ),
    });
  }
  return { held: buying.held?.appointment, isWorking: buying.isWorking, setbacks, buy };
}
