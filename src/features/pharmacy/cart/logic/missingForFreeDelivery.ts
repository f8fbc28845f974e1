import { toHundredths } from '@/base/analytics/items/item';
import { priceOfItems } from '../../data/pharmacyCart';
import type { CartGroup } from '../../shared/cartView';

/** The amount that is missing for a free delivery of this group. Undefined if the delivery is free, or never is. */
export function missingForFreeDelivery({ items, charge, free_delivery_from: from = 0 }: CartGroup) {
  if (!charge || !from) return undefined;
  const price = priceOfItems(items.filter(item => !item.out_of_stock));
  const missingAmount = toHundredths(from - price);
  return missingAmount > 0 ? { missingAmount, reachedShare: price / from } : undefined;
}
