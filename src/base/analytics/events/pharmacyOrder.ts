import { GA_LOG_EVENT_VELMO_CATEGORY } from '@/base/analytics/names/pharmacyNames';
import type { ScreenViewParams } from '@/base/navigation/routes';
import { getLocalizedText } from '@/base/texts/text';
import type { ReportedCart } from '../items/deliveries';
import type { OptionalProducts } from '../items/product';
import { couponFields, type ReportedCoupon } from './coupons';
import {
  analyticsAddPaymentInfoInitiated,
  analyticsAddPaymentInfoPharmacyEvent,
  analyticsPharmacyPay,
} from './pharmacyCheckout';

type Page = ScreenViewParams & { referrer_page?: string; initiation_source?: string };
type Cart = ReportedCart & { total_discount?: number | string; merge_shipment_available?: unknown };

interface Order {
  cart: Cart;
  /** The deliveries, lines and charges of the cart. */
  view: {
    groups: readonly { kind: string; item_quantity?: number }[];
    lines: NonNullable<OptionalProducts>;
    charge: (name: string) => number;
  };
  address: { areaName?: string; cityName?: string };
  coupon?: ReportedCoupon;
  paymentType?: string;
  /** The fee for this payment choice. */
  fee: number;
  /** The amount that the buyer pays with points, and the remaining amount. */
  paidWithPoints: number;
  amountDue: number;
  /** The value of all points of the buyer. */
  pointsBalance: number;
  isMerged: boolean;
  page: Page;
}

const pellio_category = GA_LOG_EVENT_VELMO_CATEGORY.EPHARMACY;
const screenOf = (page?: Page) => page?.dynamic_props?.screen_name ?? page?.screen_name;

const pageFields = (cart: Cart, page: Page) => ({
  screen_name: screenOf(page),
  page_type: page.page_type,
  pellio_category,
  currency: cart.currency,
  payment_amount: cart.total,
});

/** Fields that all events about an order contain: the page, the types of delivery, and the charges. */
export const orderFields = ({ cart, view, page }: Pick<Order, 'cart' | 'view' | 'page'>) => ({
  ...pageFields(cart, page),
  referrer_page: page.referrer_page ?? null,
  delivery_type: view.groups.map(({ kind }) => kind).join(','),
  service_fee: view.charge('serviceFee'),
  express_delivery_charge: view.charge('expressDeliveryCharge'),
  standard_delivery_charge: view.charge('standardDeliveryCharge'),
});

/** The points that the buyer gets for an order. */
export const pointsEarned = (cart: Cart) => Number(cart.loyalty_points_earned) || 0;

/** The buyer orders. */
export function analyticsPharmacyOrder({ cart, view, address, page, ...order }: Order) {
  const quantityOf = (kind: string) => view.groups.find(group => group.kind === kind)?.item_quantity;
  analyticsPharmacyPay({
    deliveryArea: address.areaName ?? '',
    deliveryCity: address.cityName ?? '',
    shipments: view.groups.length,
    paymentType: order.paymentType,
    couponName: order.coupon?.code ?? cart.coupon_code ?? '',
    paidWithPoints: order.paidWithPoints,
    amount: order.amountDue,
    lines: view.lines,
    extra: {
      ...orderFields({ cart, view, page }),
      secure_points_earned: pointsEarned(cart),
      pay_by_points_amount: order.pointsBalance,
      cash_on_delivery_charges: order.fee,
      order_value_before_promotion: cart.sub_total,
      order_value: cart.sub_total,
      total_express_quantity: quantityOf('express'),
      total_standard_quantity: quantityOf('standard'),
      merge_delivery_selected: `${order.isMerged}`,
      merge_delivery_visible: `${!!cart.merge_shipment_available}`,
      total_discount: cart.total_discount,
      total_quantity: cart.total_quantity,
      initiation_source: page.initiation_source,
    },
    coupon: couponFields(order.coupon),
  });
}

/** The order has been placed, and the buyer pays next. */
export const analyticsOrderPaymentBegun = (cart: Cart, page: Page, payment_type?: string) =>
  analyticsAddPaymentInfoInitiated({ ...pageFields(cart, page), payment_type });

/** A payment that has ended. If it was refused, `error` contains the reason. */
export interface EndedPayment {
  payment_type?: string;
  payment_amount: number;
  error?: string;
}

export const analyticsOrderPaymentEnd = (page: Page | undefined, payment: EndedPayment) =>
  analyticsAddPaymentInfoPharmacyEvent({
    ...payment,
    screen_name: screenOf(page) ?? '',
    pellio_category,
    payment_status: getLocalizedText(payment.error ? 'GaPharmacy.FAILURE' : 'GaPharmacy.SUCCESSFUL'),
    currency: getLocalizedText('GaPharmacy.AED'),
    err_type: payment.error ? 'FAILED' : undefined,
  });
