import { useState } from 'react';
import { analyticsRemoveFromCart } from '@/base/analytics/events/pharmacyCart';
import { getLocalizedText } from '@/base/texts/text';
import { errorMessageToast, errorToast } from '@/server/network/toasts';
import { useMutation } from '@/server/network/useMutation';
import { isGift, keyOf, type CartItem } from '../../data/pharmacyCart';
import { takeRows } from '../../shared/cart';
import type { AnalyticsContext } from '../../shared/surroundings';

type Key = ReturnType<typeof keyOf>;

/** The selection of products that are removed from the cart together. Gifts can't be selected. */
export function useSelection(lines: readonly CartItem[], page: AnalyticsContext['page']) {
  // Undefined while nobody is choosing.
  const [keys, setKeys] = useState<readonly Key[]>();
  const free = lines.filter(line => !isGift(line));
  const chosen = free.filter(line => keys?.includes(keyOf(line)));
  const hasAll = chosen.length === free.length;
  // The last ones were taken out by themselves.
  if (keys && !free.length) setKeys(undefined);

  const remove = useMutation(async () => {
    if (!chosen.length) return errorMessageToast(getLocalizedText('MyCart.pleaseSelectItemMsg'));
    try {
      await takeRows(chosen);
      setKeys(undefined);
      analyticsRemoveFromCart({ section: '', products: chosen, page });
    } catch (error) {
      // Some may be gone, and what is left of a product that was chosen in part has taken their place.
      const isWhole = ({ sku }: CartItem) => free.every(line => line.sku !== sku || chosen.includes(line));
      setKeys(chosen.filter(isWhole).map(keyOf));
      errorToast(error);
    }
  });
  return {
    isOn: !!keys,
    count: chosen.length,
    hasAll,
    isChosen: (key: Key) => !!keys?.includes(key),
    start: () => setKeys([]),
    stop: () => setKeys(undefined),
    toggle: (key: Key) =>
      setKeys((known = []) => (known.includes(key) ? known.filter(other => other !== key) : [...known, key])),
    toggleAll: () => setKeys(hasAll ? [] : free.map(keyOf)),
    isRemoving: remove.isPending,
    remove: () => void remove.mutate(),
  };
}
export type Selection = ReturnType<typeof useSelection>;
