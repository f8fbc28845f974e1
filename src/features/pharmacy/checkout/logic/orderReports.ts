import { analyticsPaymentCancelledFailed } from '@/base/analytics/events/pharmacyCheckout';
import {
  analyticsOrderPaymentBegun,
  analyticsOrderPaymentEnd,
  analyticsPharmacyOrder,
  orderFacts,
  pointsEarned,
  type EndedPayment,
} from '@/base/analytics/events/pharmacyOrder';
import { fbAnalyticsAddedPaymentSuccessPharmacy } from '@/base/analytics/socialEvents';
import type { ScreenViewParams } from '@/base/navigation/routes';
import { store } from '@/base/store/handle';
import { getLocalizedText } from '@/base/texts/text';
import type { SavedAddress } from '@/features/places/data/addressDetails';
import { serviceDataReducerSelector } from '@/server/network/commonService';
import { couponOf } from '../../cart/logic/usedCoupon';
import type { PaymentOption, PharmacyCart } from '../../data/pharmacyCart';
import type { CartView } from '../../shared/cartView';
import type { Due } from './due';
import { optionFee } from './due';
import { selectPaymentMethod } from './paymentModes';

interface Placed {
  cart: PharmacyCart;
  view: CartView;
  address: SavedAddress;
  option: PaymentOption;
  due: Due;
  isMerged: boolean;
  /** What all one's points are worth. */
  balance: number;
  page: ScreenViewParams & { referrer_page?: string; initiation_source?: string };
}

const typeOf = ({ option, due }: Pick<Placed, 'option' | 'due'>) =>
  selectPaymentMethod(option, due.due, due.points);

/** Somebody orders. */
export const reportOrder = (placed: Placed) =>
  analyticsPharmacyOrder({
    ...placed,
    coupon: couponOf(placed.cart),
    paymentType: typeOf(placed),
    fee: optionFee(placed.option),
    points: placed.due.points,
    due: placed.due.due,
  });

/**
 * What pages outside this repository report of an order, with its points if they ask for them.
 *
 * @public
 */
export function returnCodAnalyticsObj(placed: Placed, withPoints = false) {
  const { cart, due, option } = placed;
  const facts = { ...orderFacts(placed), payment_amount: due.due };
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
 * How many shipments come on the same day, and how many later.
 *
 * @public
 */
export function getDeliveryPromiseForAnalytics({ view, isMerged }: Pick<Placed, 'view' | 'isMerged'>) {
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

/** The order is there, and is paid next. */
export const reportPaymentBegun = (placed: Pick<Placed, 'cart' | 'page' | 'option' | 'due'>) =>
  analyticsOrderPaymentBegun(placed.cart, placed.page, typeOf(placed));

/** Reports the result of a payment. Called by the page that shows it. */
export function reportPaymentEnd(page: ScreenViewParams | undefined, payment: EndedPayment) {
  analyticsOrderPaymentEnd(page, payment);
  fbAnalyticsAddedPaymentSuccessPharmacy(payment.error ? 0 : 1);
}

/** Reports that nothing was paid while the checkout stays open. */
export const reportUnpaid = (reason: string) =>
  analyticsPaymentCancelledFailed(getLocalizedText('GaPharmacy.epharmacy'), reason);
