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
import { isPageLeft, type PaymentEnd } from '@/features/payment/shared/purchase';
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
  const ofCart = { booking, entries: entriesOf(booking), screenName: screen(), paymentType: method };
  const ofBooking = { ...ofCart, entries: servicesIn(booking) };
  const isBooked = end.end === 'paid' || end.end === 'unpaid';
  if (isBooked && isHeld) {
    const outcome = inWholeUnits('answer' in end ? end.answer : undefined);
    const status = getLocalizedText('GAHomecare.paymentSuccess');
    const { bookingId } = (end.end === 'paid' && end.thing) || booking;
    void analyticsAddpaymentInfoHCEvent({ ...ofCart, outcome, status });
    void analyticsHCBookingEvent({ ...ofBooking, bookingId });
    void analyticsPaymentHCEvent({ ...ofCart, outcome, bookingId });
  }
  if (end.end !== 'failed' && !isPageLeft(end.end)) return;
  void analyticsPaymentCancelOrFailHCEvent(ofBooking);
  if (!isHeld) return;
  void analyticsHCBookingErrorEvent({ ...ofBooking, error: end.end });
  const status = getLocalizedText('GAHomecare.paymentFail');
  void analyticsAddpaymentInfoHCEvent({ ...ofCart, error: end.end, status });
}
