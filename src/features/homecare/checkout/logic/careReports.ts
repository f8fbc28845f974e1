import {
  analyticsAddpaymentInfoHCEvent,
  analyticsCheckoutHCEvent,
  analyticsCheckoutPayHCEvent,
  analyticsHCBookingErrorEvent,
  analyticsHCBookingEvent,
  analyticsPaymentCancelOrFailHCEvent,
  analyticsPaymentHCEvent,
} from '@/base/analytics/events/homecareBooking';
import type { ReportedHomecareEntry } from '@/base/analytics/items/homecareItems';
import { PAYMENT_OPTIONS } from '@/base/constants/payments';
import { isSameId } from '@/base/helpers/ids';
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
 * The booked services as the catalogue describes them, since a booking only names the services of a package. If the
 * catalogue couldn't be read, the booking's own data is used. The reports look for the kind under both names.
 */
export const getReportedServices = (
  booking: HomecareBooking,
  records: readonly HomecareItem[] = [],
): readonly ReportedHomecareEntry[] =>
  (records.length ? records : servicesIn(booking)).map((record: Partial<HomecareItem>) => {
    const kind = record.type ?? record.dataType;
    return { ...record, type: kind, dataType: kind };
  });

/**
 * The services in the cart with their names and kinds from the catalogue and the prices of the cart, in the format of
 * the reports. If the catalogue couldn't be read, the cart at least contains the names.
 */
export const addCatalogueDetails = (
  cart: readonly CareCartItem[],
  records: readonly HomecareItem[] = [],
): CareCartItem[] =>
  cart.map(line => {
    const { productId, productName, price } = line;
    const record = records.find(({ hisid }) => isSameId(hisid, productId));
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

/** The services of the cart that were booked. Only the cart contains their prices. */
function getBookedItems(booking: HomecareBooking, cart: readonly CareCartItem[]) {
  const booked = new Set(
    servicesIn(booking).flatMap(({ typeId, packageId }) => [typeId, packageId].map(String)),
  );
  return cart.filter(({ productId }) => booked.has(String(productId)));
}

export const reportCheckout = (booking: HomecareBooking, cart: readonly CareCartItem[]) =>
  void analyticsCheckoutHCEvent(booking, getBookedItems(booking, cart), screen());
export const reportPayPress = () => void analyticsCheckoutPayHCEvent(screen());

/** The reports use whole units of money, payments use minor units. */
const toWholeUnits = (answer?: PaymentOrder) =>
  answer?.amount && { ...answer, amount: { ...answer.amount, value: answer.amount.value / 100 } };

/** With these results the visits were paid, but couldn't be booked. */
const paidWithoutBooking: PaymentResult['end'][] = ['paidOrderGone', 'refunded', 'refundDue'];

const reasons: Partial<Record<PaymentResult['end'], TextKey>> = {
  failed: 'HomecareCheckout.OrderFailedmessage',
  left: 'Payment.nothingCharged',
  awaitingConsent: 'Payment.asking',
  pageFailed: 'CardCheckout.txtPaymentFailure',
  paidOrderGone: 'HomecareCheckout.orderFailedMsg1',
  refunded: 'HomecareCheckout.orderFailedMsg1',
  refundDue: 'HomecareCheckout.orderFailedMsg1',
};

/** The text that the patient reads if nothing was paid or booked. */
function getFailureText(result: PaymentResult, method: string) {
  if (result.end === 'pageFailed' && result.refusal) return getErrorText(result.refusal);
  if (result.end === 'pageFailed' && method === PAYMENT_OPTIONS.APPLE_PAY.key)
    return getLocalizedText('HomecareCheckout.failedApplePay');
  const reason = reasons[result.end];
  return reason && getLocalizedText(reason);
}

/**
 * Reports how a payment has ended. A booking is reported only if it was made with this payment, from a `cart`.
 * `records` come from the catalogue.
 */
export function reportPaymentResult(
  result: PaymentResult<CareVisits>,
  booking: HomecareBooking,
  method: string,
  cart?: readonly CareCartItem[],
  records?: readonly HomecareItem[],
) {
  const entries = getBookedItems(booking, cart ?? []);
  const cartFields = { booking, entries, screenName: screen(), paymentType: method };
  const bookingFields = { ...cartFields, entries: getReportedServices(booking, records) };
  const isBooked = result.end === 'paid' || result.end === 'unpaid';
  // Without a cart the visits were booked before. Then a payment that couldn't be added to them counts as failed.
  const isPaidWithoutBooking = !!cart && paidWithoutBooking.includes(result.end);
  const outcome = toWholeUnits('answer' in result ? result.answer : undefined);
  if (cart && (isBooked || isPaidWithoutBooking)) {
    const status = getLocalizedText('GAHomecare.paymentSuccess');
    void analyticsAddpaymentInfoHCEvent({ ...cartFields, outcome, status });
  }
  if (cart && isBooked) {
    const { bookingId } = (result.end === 'paid' && result.order) || booking;
    void analyticsHCBookingEvent({ ...bookingFields, bookingId });
    void analyticsPaymentHCEvent({ ...cartFields, outcome, bookingId });
  }
  const error = getFailureText(result, method);
  if (!error) return;
  if (!isPaidWithoutBooking) void analyticsPaymentCancelOrFailHCEvent(bookingFields);
  if (!cart) return;
  void analyticsHCBookingErrorEvent({ ...bookingFields, error });
  const status = getLocalizedText('GAHomecare.paymentFail');
  if (!isPaidWithoutBooking) void analyticsAddpaymentInfoHCEvent({ ...cartFields, error, status });
}
