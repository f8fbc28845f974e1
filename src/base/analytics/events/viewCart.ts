/*
 * Turns a cart into the fields of the event for viewing it. The product type alone decides how the
 * cart is read: if it equals the localized text for care at home, the homecare fields are built,
 * otherwise the pharmacy fields. The casts don't check the shape, so a cart passed with the wrong
 * type would be read through the wrong properties. Both builders accept a missing cart.
 */
import { AE_CATEGORY } from '@/base/analytics/names/businessLines';
import { GA_LOG_EVENT_CHECKOUT } from '@/base/analytics/names/pharmacyEvents';
import { getLocalizedText } from '@/base/texts/text';
import { defineComputedEvent } from '../eventTable';
import { chargeOf, deliveryFields, linesOf, type ReportedCart } from '../items/deliveries';
import {
  getGenericHCItemsArray,
  needsPrescription,
  serviceTypes,
  type ReportedHomecareEntry,
} from '../items/homecareItems';
import { getGenericItemsArray, reportedCurrency } from '../items/pharmacyItems';

interface ViewContext {
  referrer_page?: string | null;
  /** "true" or "false". */
  delivery_address_availability?: string;
  /**
   * Reaches the event for the pharmacy cart; the homecare fields take nothing from the context.
   */
  initiation_source?: string;
  totalValue?: number;
}

/** The cart of care at home. */
interface HomecareCart {
  items?: readonly ReportedHomecareEntry[];
  totalAmount?: number;
}

/**
 * The currency of the first entry stands for the whole cart, with a localized default if it is
 * missing. A total of 0 is reported as an empty text, because `||` replaces it. One entry that
 * needs a prescription is enough for rx_required 'true'; a cart without entries gives 'false'.
 */
function homecareCart(cart: HomecareCart | null | undefined, productType: string) {
  const page = getLocalizedText('GAHomecare.screenName');
  return {
    items: getGenericHCItemsArray(cart?.items),
    currency: cart?.items?.[0]?.currency || getLocalizedText('GAHomecare.currency'),
    value: cart?.totalAmount || '',
    screen_name: page,
    page_type: page,
    product_type: productType,
    purchase_type: productType,
    referrer_page: getLocalizedText('GAHomecare.velmoHome'),
    service_type: serviceTypes(
      cart?.items ?? [],
      entry => entry?.additionalDetails?.dataType,
      'Service Only',
    ),
    rx_required: String(Boolean(cart?.items?.some(entry => needsPrescription(entry.additionalDetails)))),
  };
}

/**
 * Whether the cart is empty depends on its delivery groups, not on its total or lines: no cart, no
 * groups and an empty list of groups each give 'true'. A total of 0 becomes an empty text here
 * too.
 */
function pharmacyCart(cart: ReportedCart | null | undefined, context?: ViewContext | null) {
  // The remaining fields are spread after total_quantity, so one of that name among them would
  // replace the cart's own value.
  const { delivery_type, ...quantities } = deliveryFields(cart);
  return {
    items: getGenericItemsArray(linesOf(cart)),
    currency: cart?.currency || reportedCurrency(),
    value: cart?.total || '',
    screen_name: 'my cart',
    page_type: 'cart page',
    referrer_page: context?.referrer_page,
    pellio_category: AE_CATEGORY.pellio_category,
    total_quantity: cart?.total_quantity,
    ...quantities,
    delivery_address_availability: context?.delivery_address_availability,
    order_value_before_promotion: cart?.sub_total,
    delivery_type,
    express_delivery_charge: chargeOf(cart, 'expressDeliveryCharge', 'charge'),
    standard_delivery_charge: chargeOf(cart, 'standardDeliveryCharge', 'charge'),
    is_cart_empty: String(!cart?.delivery_groups?.length),
    initiation_source: context?.initiation_source,
  };
}

/** The fields of a cart that the user sees. `productType` tells whether this is the cart of care at home. */
export const getViewCartAnalyticsObj = (
  cart?: HomecareCart | ReportedCart | null,
  productType?: string | null,
  context?: ViewContext | null,
) =>
  productType === getLocalizedText('GAHomecare.purchaseType')
    ? homecareCart(cart as HomecareCart, productType)
    : pharmacyCart(cart as ReportedCart, context);

/**
 * Takes the arguments of the function above: cart, product type, context. Without a product type
 * the cart is reported as a pharmacy cart.
 */
export const analyticsViewCart = defineComputedEvent(
  GA_LOG_EVENT_CHECKOUT.VIEW_CART,
  getViewCartAnalyticsObj,
);
