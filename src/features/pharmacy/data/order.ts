import type { CartLine, PageSkus } from './localCart';

/** The `kind` of payments for orders, which are stored with it. */
export const ORDER_KIND = 'order';

/** An uploaded prescription: its pages, and the products that each of them is for. */
export interface AttachedPrescription {
  erxId: string;
  pages: readonly unknown[];
  skus?: PageSkus;
}

/** What an order has taken from the cart. The products and the prescription go back into the cart if the order fails. */
export interface OrderedCart {
  lines: readonly CartLine[];
  /** The service needs these flags to find the order. */
  isRxOrder: boolean;
  isFlash: boolean;
  /** The prescription that was uploaded for the order. */
  prescription?: AttachedPrescription;
}

export interface OrderLine {
  sku_id: string;
  sku_code?: string;
  name: string;
  qty: number;
  /** For one unit: the paid price, and the price without discounts. */
  list_price: number;
  price: number;
  image_url?: string;
  cancellable?: boolean | string;
  returnable?: boolean | string;
  /** How many units can still be returned. Added by `readOrder`, since orders don't have it. */
  returnable_quantity?: number;
}

/** An order in a list. */
export interface OrderSummary {
  order_id: string;
  order_status?: string;
  /** Contains products on prescription. */
  rxOrder: boolean;
  /** Delivered within the hour. */
  flash: boolean;
  /** The names of the products. */
  names?: string[];
  /** The date and the payments may be missing in lists. */
  order_date?: string;
  payments?: { method?: string; amount: number }[];
  currency?: string;
}

/** The products that are delivered together. */
export interface OrderPackage {
  /** The number for tracking. */
  track_id?: string;
  consignmentId?: string;
  name?: string;
  deliveryMethod?: string;
  items_count?: number;
  /** The status for the badge's colour, and its text. */
  package_status?: string;
  package_status_title?: string;
  delivery_title?: string;
  delivery_date?: string;
  /** The day, a hyphen, the time. */
  formatted_delivery_date?: string;
  cancellable?: boolean | string;
  returnable?: boolean | string;
  items: OrderLine[];
  prescriptionFiles?: { fileId: string; name?: string; type?: string; uri: string }[];
}

interface Summary {
  list_order_value: number;
  order_value: number;
  total_saving: number | string;
  /** The number of points, and their value in money. */
  paid_by_points: number;
  paid_by_points_price: number;
  coupon_name: string;
  coupon_discount: number | string;
  charges: { code?: string; name: string; value: number }[];
}

export interface Order extends OrderSummary {
  /** The status as a text for people. */
  order_status_title?: string;
  order_items?: number;
  customer_name?: string;
  package_details: OrderPackage[];
  payments: { method: string; amount: number; paymentDisplayText?: string }[];
  delivery_details?: { delivery_name?: string; address?: string; delivery_type?: string };
  delivery_instructions?: { id: string; name: string; message: string }[];
  order_summary?: Summary;
  line_details?: { name: string; price: number; tooltipEnabled?: boolean; tooltipText?: string }[];
  discounts?: { coupon_code?: string; value: number }[];
  extension_attributes?: { amrule_discount_breakdown?: unknown };
  /** How much was refunded, if the service says so. */
  given_back?: { money: number; points: number };
  pharmacy_details?: { name?: string; address?: string; phoneNumber?: string; whatsappNumber?: string };
  erx_id?: string;
  /** The health record with the current prescription, if the prescription can be ordered repeatedly. */
  encounterId?: string;
  /** The whole order can be cancelled. */
  cancel_order?: boolean | string;
  /** Whether something can be returned, or is being returned. */
  return_flag?: boolean | string;
  return_order_status?: boolean | string;
  /** The returns that are underway couldn't be read. Added by `readOrder`. */
  areReturnsUnread?: boolean;
}
