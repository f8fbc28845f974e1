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
import { PAYMENT_OPTIONS } from '@/base/constants/payments';
import { getLocalizedText, type TextKey } from '@/base/texts/text';
import type { PaymentOrder } from '@/features/payment/data/payments';
import type { PaymentResult } from '@/features/payment/shared/purchaseAdapter';
import { getErrorText } from '@/server/network/errorTexts';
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

/** With these results the visits were paid, but couldn't be booked. */
const paidWithoutBooking: PaymentResult['end'][] = ['gone', 'returned', 'owed'];

const reasons: Partial<Record<PaymentResult['end'], TextKey>> = {
  failed: 'HomecareCheckout.OrderFailedmessage',
  left: 'Payment.nothingCharged',
  asking: 'Payment.asking',
  broken: 'CardCheckout.txtPaymentFailure',
  gone: 'HomecareCheckout.orderFailedMsg1',
  returned: 'HomecareCheckout.orderFailedMsg1',
  owed: 'HomecareCheckout.orderFailedMsg1',
};

/** What the patient reads when nothing was paid or booked. */
function reasonFor(end: PaymentResult, method: string) {
  if (end.end === 'broken' && end.refusal) return getErrorText(end.refusal);
  if (end.end === 'broken' && method === PAYMENT_OPTIONS.APPLE_PAY.key)
    return getLocalizedText('HomecareCheckout.failedApplePay');
  const reason = reasons[end.end];
  return reason && getLocalizedText(reason);
}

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
  // Without a cart the visits were booked before, so a payment that isn't added to them counts as failed.
  const isPaidWithoutBooking = !!cart && paidWithoutBooking.includes(end.end);
  const outcome = inWholeUnits('answer' in end ? end.answer : undefined);
  if (cart && (isBooked || isPaidWithoutBooking)) {
    const status = getLocalizedText('GAHomecare.paymentSuccess');
    void analyticsAddpaymentInfoHCEvent({ ...ofCart, outcome, status });
  }
  if (cart && isBooked) {
    const { bookingId } = (end.end === 'paid' && end.thing) || booking;
    void analyticsHCBookingEvent({ ...ofBooking, bookingId });
    void analyticsPaymentHCEvent({ ...ofCart, outcome, bookingId });
  }
  const error = reasonFor(end, method);
  if (!error) return;
  if (!isPaidWithoutBooking) void analyticsPaymentCancelOrFailHCEvent(ofBooking);
  if (!cart) return;
  void analyticsHCBookingErrorEvent({ ...ofBooking, error });
  const status = getLocalizedText('GAHomecare.paymentFail');
  if (!isPaidWithoutBooking) void analyticsAddpaymentInfoHCEvent({ ...ofCart, error, status });
}
