import { convertToGST } from '@/base/helpers/marketTime';
import type { PharmacyCart } from '../../data/pharmacyCart';

/** The last day on which some of each product comes. What is sold out doesn't. */
function daysOf({ delivery_groups = [] }: PharmacyCart) {
  const days = new Map<string, string>();
  for (const { items, expected_delivery_date: timeString, delivery_type } of delivery_groups) {
    if (!timeString || delivery_type?.toUpperCase() === 'OOS') continue;
    const day = convertToGST({ timeString });
    for (const { sku } of items ?? []) if (day > (days.get(sku) ?? '')) days.set(sku, day);
  }
  return days;
}

/** Whether something that is in both carts comes on a later day now. */
export function comesLater(before: PharmacyCart, now: PharmacyCart) {
  const promised = daysOf(before);
  return [...daysOf(now)].some(([sku, day]) => day > (promised.get(sku) ?? day));
}
