/**
 * Holds fixed texts in small tables. A value needn't resemble its key, as `kTopDeals` reads 'Top
 * Specialties', and `as const` makes each value its own literal type.
 */
export const IAPharmacyConst = {
  kPopular_categories: 'popular categories',
  kShopbybrands: 'Brand',
  kTopDeals: 'Top Specialties',
  kNewArrivals: 'New Arrivals',
  kEssentialProducts: 'Personal Care Essentials',
  kRecentlySaved: 'Recently Saved',
} as const;

export const IAConst = {
  kPopular_categories: 'popular categories',
  kTopDeals: 'Top Specialties',
  kBestSellers: 'Best Sellers',
  kCategories: 'Category',
} as const;

export const Screen_name = {
  quickBooking: 'quickBooking',
} as const;

/** The blank at the end belongs to it. */
export const ACCOUNT_PAGE = {
  accountpage: 'accountpage ',
} as const;
