import { toHundredths } from '@/base/analytics/items/item';
import { worthOf } from '../../data/pharmacyCart';
import type { CartGroup } from '../../shared/cartView';

/** The amount that is missing for a free delivery of this group; undefined if it is free already, or never is. */
export function freeDelivery({ items, charge, free_delivery_from: from = 0 }: CartGroup) {
  if (!charge || !from) return undefined;
  const worth = worthOf(items.filter(item => !item.out_of_stock));
  const lacking = toHundredths(from - worth);
  return lacking > 0 ? { lacking, share: worth / from } : undefined;
}
