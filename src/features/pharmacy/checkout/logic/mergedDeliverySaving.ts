import { toHundredths } from '@/base/analytics/items/item';
import { priceOfItems } from '../../data/pharmacyCart';
import type { CartGroup } from '../../shared/cartView';

/** How much the buyer saves if all deliveries are merged. Products on prescription are always delivered separately. */
export function mergedDeliverySaving(groups: readonly CartGroup[]) {
  const merged = groups.filter(({ kind }) => kind !== 'rx');
  const standard = merged.find(({ kind }) => kind === 'standard');
  if (!standard) return 0;
  const { free_delivery_from: from } = standard;
  const price = priceOfItems(merged.flatMap(({ items }) => items.filter(item => !item.out_of_stock)));
  const charge = from && price >= from ? 0 : standard.charge;
  return toHundredths(merged.reduce((sum, group) => sum + group.charge, 0) - charge);
}
