import { convertToGST } from '@/base/helpers/marketTime';
import type { PharmacyCart } from '../../data/pharmacyCart';

/** The last day on which units of each product arrive. Sold out products don't count. */
function latestDaysOf({ delivery_groups = [] }: PharmacyCart) {
  const days = new Map<string, string>();
  for (const { items, expected_delivery_date: timeString, delivery_type } of delivery_groups) {
    if (!timeString || delivery_type?.toUpperCase() === 'OOS') continue;
    const day = convertToGST({ timeString });
    for (const { sku } of items ?? []) if (day > (days.get(sku) ?? '')) days.set(sku, day);
  }
  return days;
}

/** Whether a product that is in both carts arrives on a later day now. */
export function isDeliveredLater(before: PharmacyCart, now: PharmacyCart) {
  const previousDays = latestDaysOf(before);
  return [...latestDaysOf(now)].some(([sku, day]) => day > (previousDays.get(sku) ?? day));
}
