/**
 * Turns a filter state into report fields, leaving out empty parts.
 */
interface FilterState {
  sort?: string;
  order?: string;
  brandId?: string;
  categoryId?: string;
  /**
   * The key's presence counts, not its value: even an empty text makes both price fields appear.
   */
  minPrice?: string | number;
  maxPrice?: string | number;
}

/** The filter of a product list, as reports carry it. */
export const getFilterEventObj = (state?: FilterState | null) => ({
  ...(state?.sort && { sort_by: state.sort, order_by: state.order }),
  ...(state?.brandId && { filter_brand: state.brandId }),
  ...(state?.categoryId && { filter_category: state.categoryId }),
  ...(state && 'minPrice' in state && { filter_minprice: state.minPrice, filter_maxprice: state.maxPrice }),
});
