import {
  analyticsAddPaymentInfoPharmacyEvent,
  analyticsPharmacyPay,
  analyticsAddPaymentInfoInitiated,
  analyticsPaymentCancelledFailed,
} from '@/base/analytics/events/pharmacyCheckout';
import { GA_LOG_EVENT_VELMO_CATEGORY } from '@/base/analytics/names/pharmacyNames';
import { fbAnalyticsAddedPaymentSuccessPharmacy } from '@/base/analytics/socialEvents';
import type { Reported } from '@/base/navigation/routes';
import { getLocalizedText } from '@/base/texts/text';
import type { SavedAddress } from '@/features/places/data/addressDetails';
import { couponOf } from '../../cart/logic/couponReports';
import type { PaymentOption, PharmacyCart } from '../../data/pharmacyCart';
import type { CartView } from '../../shared/cartView';
import type { Due } from './due';
import { feeOf } from './due';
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
  page: Reported & { referrer_page?: string; initiation_source?: string };
}

const pellio_category = GA_LOG_EVENT_VELMO_CATEGORY.EPHARMACY;

const placeOf = ({ cart, page }: Pick<Placed, 'cart' | 'page'>) => ({
  screen_name: page.dynamic_props?.screen_name ?? page.screen_name,
  page_type: page.page_type,
  pellio_category,
  currency: cart.currency,
  payment_amount: cart.total,
});

/** Reports that the button for the order was pressed. */
export function reportOrder({ cart, view, address, option, due, isMerged, balance, page }: Placed) {
  const quantityOf = (kind: string) => view.groups.find(group => group.kind === kind)?.item_quantity;
  analyticsPharmacyPay(
    address.areaName ?? '',
    address.cityName ?? '',
    view.groups.length,
    selectPaymentMethod(option, due.due, due.points),
    view.coupon,
    due.points,
    due.due,
    view.lines.length,
    view.lines,
    {
      ...placeOf({ cart, page }),
      referrer_page: page.referrer_page ?? null,
      delivery_type: view.groups.map(({ kind }) => kind).join(','),
      service_fee: view.charge('serviceFee'),
      express_delivery_charge: view.charge('expressDeliveryCharge'),
      standard_delivery_charge: view.charge('standardDeliveryCharge'),
      secure_points_earned: Number(cart.loyalty_points_earned) || 0,
      pay_by_points_amount: balance,
      cash_on_delivery_charges: feeOf(option),
      order_value_before_promotion: cart.sub_total,
      order_value: cart.sub_total,
      total_express_quantity: quantityOf('express'),
      total_standard_quantity: quantityOf('standard'),
      merge_delivery_selected: `${isMerged}`,
      merge_delivery_visible: `${!!cart.merge_shipment_available}`,
      total_discount: cart.total_discount,
      total_quantity: cart.total_quantity,
      coupon_discount: view.couponDiscount,
      initiation_source: page.initiation_source,
    },
    couponOf(cart),
  );
}

/** Reports that the order is placed, and its payment begins. */
export const reportPaymentBegun = ({
  option,
  due,
  ...around
}: Pick<Placed, 'cart' | 'page' | 'option' | 'due'>) =>
  analyticsAddPaymentInfoInitiated({
    ...placeOf(around),
    payment_type: selectPaymentMethod(option, due.due, due.points),
  });

/** A payment that has ended. `error` says why it was refused. */
export interface EndedPayment {
  payment_type?: string;
  payment_amount: number;
  error?: string;
}

/** Reports the result of a payment. Called by the page that shows it. */
export function reportPaymentEnd(page: Reported | undefined, payment: EndedPayment) {
  const hasFailed = !!payment.error;
  analyticsAddPaymentInfoPharmacyEvent({
    ...payment,
    screen_name: page?.dynamic_props?.screen_name ?? page?.screen_name ?? '',
    pellio_category,
    payment_status: getLocalizedText(hasFailed ? 'GaPharmacy.FAILURE' : 'GaPharmacy.SUCCESSFUL'),
    currency: getLocalizedText('GaPharmacy.AED'),
    err_type: hasFailed ? 'FAILED' : undefined,
  });
  fbAnalyticsAddedPaymentSuccessPharmacy(hasFailed ? 0 : 1);
}

/** Reports that nothing was paid while the checkout stays open. */
export const reportUnpaid = (reason: string) =>
  analyticsPaymentCancelledFailed(getLocalizedText('GaPharmacy.epharmacy'), reason);
