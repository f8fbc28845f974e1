import {
  analyticsAddpaymentInfoHCEvent,
  analyticsCheckoutHCEvent,
  analyticsCheckoutPayHCEvent,
  analyticsHCBookingErrorEvent,
  analyticsHCBookingEvent,
  analyticsPaymentCancelOrFailHCEvent,
  analyticsPaymentHCEvent,
} from '@/base/analytics/events/homecareBooking';
import { getLocalizedText } from '@/base/texts/text';
import type { PaymentOrder } from '@/features/payment/data/payments';
import type { PaymentEnd } from '@/features/payment/shared/purchase';
import type { HomecareBooking } from '../../data/bookingRecord';
import type { CareVisits } from './readVisits';

const screen = () => getLocalizedText('GAHomecare.homecareCheckout');
const servicesIn = ({ consignments = [] }: HomecareBooking) =>
  consignments.flatMap(({ bookedservices = [] }) => bookedservices);
/** The booked services in the form of cart entries, which the reports expect. */
const entriesOf = (booking: HomecareBooking) =>
  servicesIn(booking).map(({ typeId, serviceName, type }) => ({
    productId: typeId,
    productName: serviceName,
    additionalDetails: { dataType: type, price: {} },
  }));

export const reportCheckout = (booking: HomecareBooking) =>
  void analyticsCheckoutHCEvent(booking, entriesOf(booking), screen());
export const reportPay = () => void analyticsCheckoutPayHCEvent(screen());

/** The reports want whole units of money, where a payment has minor ones. */
const inWholeUnits = (answer?: PaymentOrder) =>
  answer?.amount && { ...answer, amount: { ...answer.amount, value: answer.amount.value / 100 } };

/** Reports how a payment has ended. A booking is reported only if it was made with this payment (`isHeld`). */
export function reportEnd(
  end: PaymentEnd<CareVisits>,
  booking: HomecareBooking,
  method: string,
  isHeld: boolean,
) {
  const entries = entriesOf(booking);
  const services = servicesIn(booking);
  const isBooked = end.end === 'paid' || end.end === 'unpaid';
  if (isBooked && isHeld) {
    const outcome = inWholeUnits('answer' in end ? end.answer : undefined);
    const status = getLocalizedText('GAHomecare.paymentSuccess');
    const { bookingId } = (end.end === 'paid' && end.thing) || booking;
    void analyticsAddpaymentInfoHCEvent({
      booking,
      entries,
      screenName: screen(),
      outcome,
      error: '',
      status,
      paymentType: method,
    });
    void analyticsHCBookingEvent({
      booking,
      entries: services,
      screenName: screen(),
      bookingId,
      paymentType: method,
    });
    void analyticsPaymentHCEvent({
      booking,
      entries,
      screenName: screen(),
      outcome,
      bookingId,
      paymentType: method,
    });
  }
  if (end.end !== 'failed' && end.end !== 'left') return;
  void analyticsPaymentCancelOrFailHCEvent({
    booking,
    entries: services,
    screenName: screen(),
    paymentType: method,
  });
  if (!isHeld) return;
  void analyticsHCBookingErrorEvent({
    booking,
    entries: services,
    screenName: screen(),
    error: end.end,
    paymentType: method,
  });
  const status = getLocalizedText('GAHomecare.paymentFail');
  void analyticsAddpaymentInfoHCEvent({
    booking,
    entries,
    screenName: screen(),
    error: end.end,
    status,
    paymentType: method,
  });
}
