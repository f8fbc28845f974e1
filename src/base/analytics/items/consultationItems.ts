import type { AnalyticsItem } from './item';

/** A package, or another thing that is bought alone. The reports know the last of its levels by that name. */
export const getEcommerceItemObject = (
  id: string | undefined,
  name: string | undefined,
  listName: string,
  price: number | string | undefined,
  index = 0,
): AnalyticsItem => ({
  item_id: id,
  item_name: name,
  coupon: '',
  currency: 'AED',
  discount: 0,
  index: index + 1,
  item_category: '',
  item_category2: '',
  item_category3: '',
  item_category4: '',
  item_list_id5: '',
  item_list_id: '',
  item_list_name: listName,
  price,
  quantity: 1,
});
