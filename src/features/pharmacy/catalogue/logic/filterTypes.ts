/** The keys and types of filters in the shop's search. */
export const FilterTypeConstants = {
  STR_CATEGORY_PATH: 'categoryPath',
  STR_MULTI_SELECT: 'multi_select',
  STR_RANGE: 'range',
  STR_SINGLE_SELECT: 'single_select',
  STR_PRICE: 'price',
  /** The filters for deliveries within hours, and within the hour. */
  STR_EXPRESS_BOOL: 'express_bool',
  STR_IS_FLASH: 'isFlash',
} as const;
