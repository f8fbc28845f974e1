/*
 * Reports the way from the start of the checkout through payment to a refund. The start is
 * assembled by hand, since one call feeds the social network, the analytics event and the
 * attribution service from the same value and currency. Placing an order and refunding compute
 * their fields in a function, and the order also reports spent points on the way. The remaining
 * payment events are plain tables.
 */
import { GA_LOG_EVENT_CHECKOUT } from '@/base/analytics/names/pharmacyEvents';
import { getLocalizedText } from '@/base/texts/text';
import { createAdjustEvent, eventKey } from '../attribution';
import { createEvent } from '../events';
import { defineComputedEvent, defineEvent, withPositionalArguments, copyFields } from '../eventTable';
import { catchAndLog } from '../guard';
import { chargeOf, deliveryFields, linesOf, type ReportedCart } from '../items/deliveries';
import { getGenericItemsArray, reportedCurrency } from '../items/pharmacyItems';
import { skuOf, type OptionalProducts } from '../items/product';
import type { AnalyticsEventParams } from '../params';
import { fbAnalyticsInitiatedCheckoutPharmacy, fbAnalyticsSpendCreditPharmacy } from '../socialEvents';

/**
 * The buyer continues from the cart to the checkout. The advertising services get events, too, one of them for each
 * line.
 */
export const analyticsBeginCheckout = (cart?: ReportedCart | null, extra?: AnalyticsEventParams) =>
  void catchAndLog(() => {
    // Stops for an absent cart and for a quantity that is absent, 0 or negative. The second test
    // is needed because a negative number is truthy.
    if (!cart?.total_quantity || cart.total_quantity < 0) return;
    // A total of 0 or none becomes an empty text, which all three services then receive.
    const value = cart.total || '';
    const currency = cart.currency || reportedCurrency();
    const lines = linesOf(cart);
    // Each line reports the value and quantity of the whole cart: with a total of 55 and two
    // lines, 55 is sent twice. Adding these events up would count the cart more than once.
    for (const { sku } of lines)
      fbAnalyticsInitiatedCheckoutPharmacy({
        currency,
        value,
        numItems: cart.total_quantity,
        contentId: sku || '',
      });
    const { delivery_type, ...quantities } = deliveryFields(cart);
    // extra comes last, so a caller can replace any field, such as the default referrer_page. The
    // result is not awaited, and neither is that of the attribution event below, so nothing here
    // tells the caller whether they arrived.
    void createEvent(GA_LOG_EVENT_CHECKOUT.BEGIN_CHECKOUT, {
      items: getGenericItemsArray(lines),
      currency,
      value,
      coupon: cart.coupon_code,
      referrer_page: getLocalizedText('MyCart.MyCartHeader'),
      total_quantity: cart.total_quantity,
      ...quantities,
      order_value_before_promotion: cart.sub_total,
      delivery_type,
      express_delivery_charge: chargeOf(cart, 'expressDeliveryCharge', 'value'),
      standard_delivery_charge: chargeOf(cart, 'standardDeliveryCharge', 'value'),
      secure_points_earned: cart.loyalty_points_earned,
      ...extra,
    });
    void createAdjustEvent(eventKey.INITIATE_CHECKOUT_PHARMACY, { currency, valueToSum: String(value) });
  });

interface Coupon {
  coupon_applied_type?: string;
  coupon_discount?: number;
  coupon_type?: string;
}

interface PlacedOrder {
  deliveryArea?: string;
  deliveryCity?: string;
  shipments?: number;
  paymentType?: string;
  couponName?: string | null;
  paidWithPoints?: number;
  amount?: number | string;
  lines?: OptionalProducts;
  /** Fields that replace those above. */
  extra?: AnalyticsEventParams;
  /**
   * Its three fields are written after extra and fall back to null, so extra cannot supply them
   * even when there is no coupon.
   */
  coupon?: Coupon | null;
}

/** The buyer has placed the order. Points that the buyer pays with are reported as spent credit, once for each line. */
export const analyticsPharmacyPay = withPositionalArguments(
  [
    'deliveryArea',
    'deliveryCity',
    'shipments',
    'paymentType',
    'couponName',
    'paidWithPoints',
    'amount',
    null,
    'lines',
    'extra',
    'coupon',
  ],
  defineComputedEvent(
    GA_LOG_EVENT_CHECKOUT.PHARMACY_PAY,
    ({ shipments = 0, paidWithPoints, lines, extra, coupon, ...order }: PlacedOrder) => {
      // False for undefined, 0, NaN and negative numbers. When true, each line reports the full
      // number of points: 15 points and two lines give two events of 15.
      const usesPoints = Boolean(paidWithPoints && paidWithPoints > 0);
      if (usesPoints)
        for (const line of lines ?? [])
          fbAnalyticsSpendCreditPharmacy(
            skuOf(line),
            line?.currency || line?.product?.currency,
            paidWithPoints,
          );
      // The amount may be text: '40' becomes 40, and anything without a leading number becomes 0.
      // The order of the fields matters, as extra replaces those before it, but the skus and
      // coupon fields replace what extra holds. A line without a sku leaves an empty place in the
      // joined text, so 's1' and undefined give 's1,'.
      return {
        delivery_area: order.deliveryArea,
        delivery_city: order.deliveryCity,
        payment_type: order.paymentType,
        coupon_name: order.couponName ?? null,
        pay_by_points_amount: paidWithPoints,
        payment_amount: Number.parseFloat(String(order.amount)) || 0,
        loyalty_points_used: String(usesPoints),
        number_of_shipments: shipments,
        ...extra,
        product_sku: (lines ?? []).map(skuOf).join(','),
        coupon_applied_type: coupon?.coupon_applied_type ?? null,
        coupon_discount: coupon?.coupon_discount ?? null,
        coupon_type: coupon?.coupon_type ?? null,
      };
    },
  ),
);

/**
 * Everything is optional, but without at least one line the function returns undefined and no
 * event is sent. Other absent values become an empty text, except shipping, which becomes '0'. A
 * value or tax of 0 also turns into the empty text.
 */
interface Refund {
  lines?: OptionalProducts;
  coupon?: string;
  transactionId?: string;
  value?: number | string;
  shipping?: number | string;
  tax?: number | string;
}

/** @public */
export const analyticsRefund = withPositionalArguments(
  ['lines', 'coupon', 'transactionId', 'value', 'shipping', 'tax'],
  defineComputedEvent(
    GA_LOG_EVENT_CHECKOUT.REFUND,
    ({ lines, coupon, transactionId, value, shipping, tax }: Refund) =>
      lines?.length
        ? {
            items: getGenericItemsArray(lines),
            currency: reportedCurrency(),
            transaction_id: transactionId || '',
            value: value || '',
            coupon: coupon || '',
            shipping: shipping || '0',
            tax: tax || '',
            refund_type: getLocalizedText('GaPharmacy.epharmacy'),
          }
        : undefined,
  ),
);

/** The order has been placed, and its payment begins. */
export const analyticsAddPaymentInfoInitiated = defineEvent(
  GA_LOG_EVENT_CHECKOUT.ADD_PAYMENT_INFO_INITIATED,
  copyFields('payment_type', 'screen_name', 'page_type', 'pellio_category', 'payment_amount', 'currency'),
);

/** The payment has succeeded or failed. */
export const analyticsAddPaymentInfoPharmacyEvent = defineEvent(
  GA_LOG_EVENT_CHECKOUT.ADD_PAYMENT_INFO_STATUS,
  copyFields(
    'screen_name',
    'pellio_category',
    'payment_type',
    'payment_status',
    'currency',
    'payment_amount',
    'error',
    'err_type',
  ),
);

/** The buyer has cancelled a payment, or the payment has failed. The reason is a text, or an error with a message. */
export const analyticsPaymentCancelledFailed = defineEvent(
  GA_LOG_EVENT_CHECKOUT.PAYMENT_CANCELLED_FAILED,
  {
    product_type: { from: 'productType' },
    // An Error with the message 'Refused' and the plain text 'Refused' give the same field.
    // Without a reason the field is undefined.
    error: ({ reason }: { reason?: string | { message?: string } }) =>
      typeof reason === 'string' ? reason : reason?.message,
  },
  { argumentNames: ['productType', 'reason'] },
);
