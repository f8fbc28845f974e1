import {
  analyticsAddpaymentInfoHCEvent,
  analyticsCheckoutHCEvent,
  analyticsCheckoutPayHCEvent,
  analyticsHCBookingErrorEvent,
  analyticsHCBookingEvent,
  analyticsPaymentCancelOrFailHCEvent,
  analyticsPaymentHCEvent,
} from '@/base/analytics/events/homecareBooking';
import type { ReportedCare } from '@/base/analytics/items/homecareItems';
import { getLocalizedText } from '@/base/texts/text';
import type { PaymentOrder } from '@/features/payment/data/payments';
import { isPageClosed, type PaymentResult } from '@/features/payment/shared/purchaseAdapter';
import type { HomecareBooking } from '../../data/bookingRecord';
import type { CareCartItem } from '../../data/cartRecord';
import type { HomecareItem } from '../../data/services';
import type { CareVisits } from '../../logic/readVisits';

const screen = () => getLocalizedText('GAHomecare.homecareCheckout');
const servicesIn = ({ consignments = [] }: HomecareBooking) =>
  consignments.flatMap(({ bookedservices = [] }) => bookedservices);

/**
 * What is booked, as the catalogue has it: a booking names a package by its services. Where the catalogue can't be read,
 * these have to do. The reports look for the kind under both names.
 */
export const bookedIn = (
  booking: HomecareBooking,
  records: readonly HomecareItem[] = [],
): readonly ReportedCare[] =>
  (records.length ? records : servicesIn(booking)).map((record: Partial<HomecareItem>) => {
    const kind = record.type ?? record.dataType;
    return { ...record, type: kind, dataType: kind };
  });

/**
 * The lines of the cart with their names and kinds from the catalogue, and their own prices, in the form that the reports
 * read. Where the catalogue can't be read, the cart has at least the name.
 */
export const linesInFull = (
  cart: readonly CareCartItem[],
  records: readonly HomecareItem[] = [],
): CareCartItem[] =>
  cart.map(line => {
    const { productId, productName, price } = line;
    const record = records.find(({ hisid }) => String(hisid) === String(productId));
    return {
      ...line,
      additionalDetails: {
        name: productName,
        ...record,
        dataType: record?.type ?? record?.dataType,
        hisid: productId,
        price: {
          ServiceId: productId,
          originalPrice: price?.base,
          salesPrice: price?.sale,
          discount: price?.discount,
        },
      },
    };
  });

/** The lines of the cart that were booked. They alone have prices. */
function linesOf(booking: HomecareBooking, cart: readonly CareCartItem[]) {
  const booked = new Set(
    servicesIn(booking).flatMap(({ typeId, packageId }) => [typeId, packageId].map(String)),
  );
  return cart.filter(({ productId }) => booked.has(String(productId)));
}

export const reportCheckout = (booking: HomecareBooking, cart: readonly CareCartItem[]) =>
  void analyticsCheckoutHCEvent(booking, linesOf(booking, cart), screen());
export const reportPay = () => void analyticsCheckoutPayHCEvent(screen());

/** The reports want whole units of money, where a payment has minor ones. */
const inWholeUnits = (answer?: PaymentOrder) =>
  answer?.amount && { ...answer, amount: { ...answer.amount, value: answer.amount.value / 100 } };

/** What the patient reads when nothing was paid. */
const reasons = {
  failed: 'HomecareCheckout.OrderFailedmessage',
  left: 'Payment.nothingCharged',
  asking: 'Payment.asking',
} as const;

/**
 * Reports how a payment has ended. A booking is reported only if it was made with this payment, from a `cart`. `records` are
 * those of the catalogue.
 */
export function reportEnd(
  end: PaymentResult<CareVisits>,
  booking: HomecareBooking,
  method: string,
  cart?: readonly CareCartItem[],
  records?: readonly HomecareItem[],
) {
  const entries = linesOf(booking, cart ?? []);
  const ofCart = { booking, entries, screenName: screen(), paymentType: method };
  const ofBooking = { ...ofCart, entries: bookedIn(booking, records) };
  const isBooked = end.end === 'paid' || end.end === 'unpaid';
  if (isBooked && cart) {
    const outcome = inWholeUnits('answer' in end ? end.answer : undefined);
    const status = getLocalizedText('GAHomecare.paymentSuccess');
    const { bookingId } = (end.end === 'paid' && end.thing) || booking;
    void analyticsAddpaymentInfoHCEvent({ ...ofCart, outcome, status });
    void analyticsHCBookingEvent({ ...ofBooking, bookingId });
    void analyticsPaymentHCEvent({ ...ofCart, outcome, bookingId });
  }
  if (end.end !== 'failed' && !isPageClosed(end.end)) return;
  void analyticsPaymentCancelOrFailHCEvent(ofBooking);
  if (!cart) return;
  const error = getLocalizedText(reasons[end.end]);
  void analyticsHCBookingErrorEvent({ ...ofBooking, error });
  const status = getLocalizedText('GAHomecare.paymentFail');
  void analyticsAddpaymentInfoHCEvent({ ...ofCart, error, status });
}
