/** What a list of products is narrowed by, and how one chooses there, as the shop's search calls it. */
export const FilterTypeConstants = {
  STR_CATEGORY_PATH: 'categoryPath',
  STR_MULTI_SELECT: 'multi_select',
  STR_RANGE: 'range',
  STR_SINGLE_SELECT: 'single_select',
  STR_PRICE: 'price',
  /** What can be here within hours, and within the hour. */
  STR_EXPRESS_BOOL: 'express_bool',
  STR_IS_FLASH: 'isFlash',
} as const;
