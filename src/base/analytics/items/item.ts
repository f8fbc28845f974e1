/** One product of an event. What its kind doesn't have is left out. */
export interface AnalyticsItem {
  item_id?: string;
  item_name?: string;
  currency?: string;
  /** Of one unit, after the reduction. */
  price?: number | string;
  discount?: number;
  /** Its place in the list in which it was shown. */
  index?: number | '';
  quantity?: number;
  item_brand?: string;
  item_category?: string | null;
  item_list_id?: string | null;
  item_list_name?: string | null;
  item_variant?: string | null;
  coupon?: string;
  /** Further levels of the category (`item_category2`), and what only one kind of product has. */
  [field: string]: unknown;
}

/** Money to the nearest hundredth. */
export const toHundredths = (amount: number) => Math.round(amount * 100) / 100;
