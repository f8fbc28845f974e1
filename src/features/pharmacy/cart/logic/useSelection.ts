import { useState } from 'react';
import { analyticsRemoveFromCart } from '@/base/analytics/events/pharmacyCart';
import { getLocalizedText } from '@/base/texts/text';
import { errorMessageToast, errorToast } from '@/server/network/toasts';
import { useMutation } from '@/server/network/useMutation';
import { isGift, keyOf, type CartItem } from '../../data/pharmacyCart';
import type { AnalyticsContext } from '../../shared/analyticsContext';
import { removeCartRows } from '../../shared/cart';

type Key = ReturnType<typeof keyOf>;

/** The selection of products that are removed from the cart together. Gifts can't be selected. */
export function useSelection(lines: readonly CartItem[], page: AnalyticsContext['page']) {
  // Undefined while the user isn't selecting products.
  const [keys, setKeys] = useState<readonly Key[]>();
  const selectable = lines.filter(line => !isGift(line));
  const selected = selectable.filter(line => keys?.includes(keyOf(line)));
  const hasAll = selected.length === selectable.length;
  // The last products were removed in another way.
  if (keys && !selectable.length) setKeys(undefined);

  const remove = useMutation(async () => {
    if (!selected.length) return errorMessageToast(getLocalizedText('MyCart.pleaseSelectItemMsg'));
    try {
      await removeCartRows(selected);
      setKeys(undefined);
      analyticsRemoveFromCart({ section: '', products: selected, page });
    } catch (error) {
      // Some rows may be removed, and the rest of a product may have their keys now. Only whole products stay selected.
      const isWhole = ({ sku }: CartItem) =>
        selectable.every(line => line.sku !== sku || selected.includes(line));
      setKeys(selected.filter(isWhole).map(keyOf));
      errorToast(error);
    }
  });
  return {
    isActive: !!keys,
    count: selected.length,
    hasAll,
    isSelected: (key: Key) => !!keys?.includes(key),
    start: () => setKeys([]),
    stop: () => setKeys(undefined),
    toggle: (key: Key) =>
      setKeys((current = []) =>
        current.includes(key) ? current.filter(other => other !== key) : [...current, key],
      ),
    toggleAll: () => setKeys(hasAll ? [] : selectable.map(keyOf)),
    isRemoving: remove.isPending,
    remove: () => void remove.mutateAsync(),
  };
}
export type Selection = ReturnType<typeof useSelection>;
