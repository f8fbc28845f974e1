import { toHundredths } from '@/base/analytics/items/item';
import { worthOf } from '../../data/pharmacyCart';
import type { CartGroup } from '../../shared/cartView';

/** What one ordinary delivery costs less than several. What is on prescription always comes by itself. */
export function savedTogether(groups: readonly CartGroup[]) {
  const joined = groups.filter(({ kind }) => kind !== 'rx');
  const ordinary = joined.find(({ kind }) => kind === 'standard');
  if (!ordinary) return 0;
  const { free_delivery_from: from } = ordinary;
  const worth = worthOf(joined.flatMap(({ items }) => items.filter(item => !item.out_of_stock)));
  const charge = from && worth >= from ? 0 : ordinary.charge;
  return toHundredths(joined.reduce((sum, group) => sum + group.charge, 0) - charge);
}
