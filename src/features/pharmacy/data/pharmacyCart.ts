import { toHundredths } from '@/base/analytics/items/item';
import { hasLists } from '@/base/helpers/json';
import { isRefusal } from '@/server/network/refusals';
import { addLines } from './localCart';
import type { PharmacyProduct } from './types';

export interface CartItem {
  sku: string;
  /** The product of which this is a variant, such as a lens of one power. */
  parent_sku?: string;
  /** Some services leave out the quantity and the prices. */
  qty?: number;
  name: string;
  item_id?: string | number;
  image_url?: string;
  /** For one unit: the current price, and the price without discounts. */
  sale_price?: number;
  base_price?: number;
  offer_badge?: number;
  low_stock?: boolean;
  available_stock?: number;
  out_of_stock?: boolean;
  is_bundled?: boolean;
  /** "RX" for products on prescription. */
  product_label?: string;
  /** Whether a product on prescription has been prescribed. */
  consultation_status?: boolean;
  /** A doctor can prescribe the product in a video visit. */
  is_show_consultation?: boolean;
  /** The power of a lens has the code "power". */
  display_attributes?: { attributeCode: string; label: string }[];
  brand_details?: PharmacyProduct['brandDetails'];
  category_ids?: string[];
  /** "" and "0" mean that it is no gift. */
  extension_attributes?: { is_gift?: string };
  product?: Partial<PharmacyProduct> & { shipmentGroupId?: number };
}

/** The products that are delivered together. */
export interface DeliveryGroup {
  /**
   * "RX", "FLASH", "EXPRESS", "STANDARD", or "OOS" for sold out products. If it is missing, it is a standard delivery.
   */
  delivery_type?: string;
  items: CartItem[];
  item_quantity?: number;
  delivery_text?: string;
  deliver_by?: string;
  deliver_by_V2?: string;
  expected_delivery_date?: string;
  /** The value from which the delivery is free. */
  free_delivery_from?: number;
}

export interface CartCharge {
  code: string;
  value: number;
  shipmentGroupId?: number;
}

/** A payment method that the cart accepts. "LOYALTY" means points. */
export interface PaymentOption {
  paymentMode: string;
  paymentOptionTypeId?: number | string;
  displayText?: string;
  /** A text about the fee for cash. */
  subDisplayText?: string;
  /** A text about this payment method. The part after a bar is emphasised. */
  text?: string;
  iconUrl?: string;
  description?: string;
  /** "true" for the option that is selected at first. */
  defaultFlag?: string;
  /** The fee for paying with this method. */
  fee?: { amount: number };
  cardInformation?: PaymentCard[];
}

export interface PaymentCard {
  cardId: string;
  maskedCard: string;
  network?: string;
  expiry?: string;
  isDefault?: boolean;
  isExpired?: boolean;
}

/** The cart as the server keeps it. */
export interface PharmacyCart {
  cart_id: string;
  total_quantity: number;
  currency?: string;
  /** The price before discounts. */
  sub_total?: number;
  total_discount?: number;
  total?: number;
  total_segments?: { code: string; title: string; value: number }[];
  charges?: CartCharge[];
  discounts?: { coupon_code?: string; value: number }[];
  coupon_code?: string;
  totalSegmentInCart?: { coupon_code?: string };
  payment_options?: { options?: PaymentOption[] };
  checkout_enabled?: boolean;
  merge_shipment_available?: boolean;
  loyalty_points_earned?: number | string;
  delivery_groups?: DeliveryGroup[];
  items?: CartItem[];
  /** The products that couldn't be added. */
  failed_skus?: string[];
  /** The reason as a text for people. */
  message?: string;
}

/** Whether all fields of an answer that are shown as lists are lists, or missing. */
export const hasCartLists = hasLists(
  'body.delivery_groups',
  'body.delivery_groups.items',
  'body.delivery_groups.items.display_attributes',
  'body.total_segments',
  'body.charges',
  'body.discounts',
  'body.payment_options.options',
);

/** A refusal, which the server sends in place of a cart. */
export interface CartRefusal {
  statusCode: '10001' | '10002';
  /** The reason as a text for people. */
  data?: string;
}

export const isCartRefusal = (body?: object): body is CartRefusal =>
  !!body && 'statusCode' in body && isRefusal(body.statusCode);

/** Whether the server refuses this cart. Then it is useless to read the cart again. */
export const isRefusedCart = (error?: { errorCode?: unknown }) => isRefusal(error?.errorCode);

/** The total price of the cart. Undefined until the server has calculated it. */
export const cartTotal = ({ total }: Pick<PharmacyCart, 'total'>) =>
  Number.isFinite(Number.parseFloat(`${total}`)) ? Number(total) : undefined;

/** Whether the product is a gift. "" and "0" mean that it isn't. */
export const isGift = ({ extension_attributes: attributes }: Pick<CartItem, 'extension_attributes'>) =>
  !!attributes?.is_gift && attributes.is_gift !== '0';

/**
 * The quantity of each product in the cart. A product can have several rows: for two deliveries, or for a gift, which
 * doesn't count.
 */
export const quantitiesIn = (items: readonly CartItem[]) =>
  addLines(
    [],
    items.filter(item => !isGift(item)).map(({ sku, qty }) => ({ sku, quantity: qty ?? 0 })),
  );

/** The price of rows of the cart. */
export const priceOfItems = (items: readonly Pick<CartItem, 'qty' | 'sale_price' | 'base_price'>[]) =>
  toHundredths(
    items.reduce((sum, { qty = 0, sale_price, base_price = 0 }) => sum + qty * (sale_price ?? base_price), 0),
  );

/** Identifies a row of the cart, since a product can have several rows. */
export const keyOf = ({ item_id, sku }: CartItem) => item_id ?? sku;

export const cartItemsOf = ({ delivery_groups }: Pick<PharmacyCart, 'delivery_groups'>) =>
  (delivery_groups ?? []).flatMap(({ items }) => items ?? []);
