/** One product or service in an event. Fields that don't apply to it are missing. */
export interface AnalyticsItem {
  item_id?: string;
  item_name?: string;
  currency?: string;
  /** The price of one unit, after the discount. */
  price?: number | string;
  discount?: number;
  /** The position in the list that showed the product. */
  index?: number | '';
  quantity?: number;
  item_brand?: string;
  item_category?: string | null;
  item_list_id?: string | null;
  item_list_name?: string | null;
  item_variant?: string | null;
  coupon?: string;
  /** Further category levels (`item_category2`), and fields that only one kind of product has. */
  [field: string]: unknown;
}

/** Rounds an amount of money to hundredths. */
export const toHundredths = (amount: number) => Math.round(amount * 100) / 100;
