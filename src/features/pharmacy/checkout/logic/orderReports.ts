import { analyticsPaymentCancelledFailed } from '@/base/analytics/events/pharmacyCheckout';
import {
  analyticsOrderPaymentBegun,
  analyticsOrderPaymentEnd,
  analyticsPharmacyOrder,
  orderFields,
  pointsEarned,
  type EndedPayment,
} from '@/base/analytics/events/pharmacyOrder';
import { fbAnalyticsAddedPaymentSuccessPharmacy } from '@/base/analytics/socialEvents';
import type { ScreenViewParams } from '@/base/navigation/routes';
import { store } from '@/base/store/store';
import { getLocalizedText } from '@/base/texts/text';
import type { SavedAddress } from '@/features/places/data/addressDetails';
import { serviceDataReducerSelector } from '@/server/network/commonService';
import { couponOf } from '../../cart/logic/usedCoupon';
import type { PaymentOption, PharmacyCart } from '../../data/pharmacyCart';
import type { CartView } from '../../shared/cartView';
import type { AmountsDue } from './due';
import { optionFee } from './due';
import { selectPaymentMethod } from './paymentModes';

interface ReportedOrder {
  cart: PharmacyCart;
  view: CartView;
  address: SavedAddress;
  option: PaymentOption;
  due: AmountsDue;
  isMerged: boolean;
  /** The value of all of the buyer's points. */
  pointsBalance: number;
  page: ScreenViewParams & { referrer_page?: string; initiation_source?: string };
}

const paymentTypeOf = ({ option, due }: Pick<ReportedOrder, 'option' | 'due'>) =>
  selectPaymentMethod(option, due.due, due.points);

/** Reports that the buyer places an order. */
export const reportOrder = (order: ReportedOrder) =>
  analyticsPharmacyOrder({
    ...order,
    coupon: couponOf(order.cart),
    paymentType: paymentTypeOf(order),
    fee: optionFee(order.option),
    paidWithPoints: order.due.points,
    amountDue: order.due.due,
  });

/**
 * The fields with which pages outside this repository report an order, including its points if `withPoints` is set.
 *
 * @public
 */
export function returnCodAnalyticsObj(order: ReportedOrder, withPoints = false) {
  const { cart, due, option } = order;
  const facts = { ...orderFields(order), payment_amount: due.due };
  if (!withPoints) return facts;
  const { conversion } = serviceDataReducerSelector(store.getState()).secureDetails ?? {};
  return {
    ...facts,
    secure_points_earned: pointsEarned(cart),
    cash_on_delivery_charges: optionFee(option),
    pay_by_points_amount: due.points,
    loyalty_points_used: due.points * Number(conversion) * 10_000 || 0,
  };
}

/**
 * How many shipments arrive on the same day, and how many later.
 *
 * @public
 */
export function getDeliveryPromiseForAnalytics({ view, isMerged }: Pick<ReportedOrder, 'view' | 'isMerged'>) {
  const shipments = (isMerged ? [view.lines] : view.groups.map(({ items }) => items)).filter(
    items => items.length,
  );
  const express = shipments.filter(items => items.every(({ product }) => product?.express)).length;
  const standard = shipments.length - express;
  return {
    shipment1: express ? 'Express delivery' : '',
    shipment1Count: express,
    shipment2: standard ? 'Standard delivery' : '',
    shipment2Count: standard,
  };
}

/** Reports that an order exists and its payment begins. */
export const reportPaymentBegun = (order: Pick<ReportedOrder, 'cart' | 'page' | 'option' | 'due'>) =>
  analyticsOrderPaymentBegun(order.cart, order.page, paymentTypeOf(order));

/** Reports the result of a payment. Called by the page that shows it. */
export function reportPaymentEnd(page: ScreenViewParams | undefined, payment: EndedPayment) {
  analyticsOrderPaymentEnd(page, payment);
  fbAnalyticsAddedPaymentSuccessPharmacy(payment.error ? 0 : 1);
}

/** Reports that nothing was paid while the checkout stays open. */
export const reportUnpaid = (reason: string) =>
  analyticsPaymentCancelledFailed(getLocalizedText('GaPharmacy.epharmacy'), reason);
