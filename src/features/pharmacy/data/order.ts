/** As what an order is paid. */
export const ORDER_KIND = 'order';

export interface OrderLine {
  sku_id: string;
  sku_code?: string;
  name: string;
  qty: number;
  /** Of one: what was paid, and what it costs without any reduction. */
  list_price: number;
  price: number;
  image_url?: string;
  cancellable?: boolean | string;
  returnable?: boolean | string;
  /** How many of them, where some are on their way back already: no order says so itself. */
  returnable_quantity?: number;
}

/** An order in a list. */
export interface OrderSummary {
  order_id: string;
  order_status: string;
  /** On a prescription. */
  rxOrder: boolean;
  /** Comes within the hour. */
  flash: boolean;
  /** What is in it. */
  names?: string[];
  /** Services needn't say in a list when it was placed, and what it cost. */
  order_date?: string;
  payments?: { amount: number }[];
  currency?: string;
}

/** What comes together. */
export interface OrderPackage {
  /** By which it is tracked. */
  track_id?: string;
  consignmentId?: string;
  name?: string;
  deliveryMethod?: string;
  items_count?: number;
  /** The first for the look of the badge, the second to read. */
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
  /** How many points, and what they were worth. */
  paid_by_points: number;
  paid_by_points_price: number;
  coupon_name: string;
  coupon_discount: number | string;
  charges: { code?: string; name: string; value: number }[];
}

export interface Order extends OrderSummary {
  /** How it stands, as people read it. */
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
  /** Where the money is that has gone back, where the service says so. */
  given_back?: { money: number; points: number };
  pharmacy_details?: { name?: string; address?: string; phoneNumber?: string; whatsappNumber?: string };
  erx_id?: string;
  /** The whole order can be called off. */
  cancel_order?: boolean | string;
  /** Something can go back, or is on its way. */
  return_flag?: boolean | string;
  return_order_status?: boolean | string;
}
