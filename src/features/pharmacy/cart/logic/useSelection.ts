import { useState } from 'react';
import { analyticsRemoveFromCart } from '@/base/analytics/events/pharmacyCart';
import { getLocalizedText } from '@/base/texts/text';
import { errorMessageToast, errorToast } from '@/server/network/toasts';
import { useAct } from '@/server/network/useAct';
import { isGift, type CartItem } from '../../data/pharmacyCart';
import { removeItemFromCartAPI } from '../../shared/cart';
import type { Surroundings } from '../../shared/surroundings';

/** The selection of products that are removed from the cart together. Gifts can't be selected. */
export function useSelection(lines: readonly CartItem[], page: Surroundings['page']) {
  // Undefined while nobody is choosing.
  const [skus, setSkus] = useState<readonly string[]>();
  const free = lines.filter(line => !isGift(line));
  const chosen = free.filter(({ sku }) => skus?.includes(sku));
  const hasAll = chosen.length === free.length;

  const remove = useAct(async () => {
    if (!chosen.length) return errorMessageToast(getLocalizedText('MyCart.pleaseSelectItemMsg'));
    try {
      await removeItemFromCartAPI(chosen.map(({ sku }) => sku));
      analyticsRemoveFromCart({ section: '', products: chosen, page });
    } catch (error) {
      errorToast(error);
    }
    setSkus(undefined);
  });
  return {
    isOn: !!skus,
    count: chosen.length,
    hasAll,
    isChosen: (sku: string) => !!skus?.includes(sku),
    start: () => setSkus([]),
    stop: () => setSkus(undefined),
    toggle: (sku: string) =>
      setSkus((known = []) => (known.includes(sku) ? known.filter(other => other !== sku) : [...known, sku])),
    toggleAll: () => setSkus(hasAll ? [] : free.map(({ sku }) => sku)),
    isRemoving: remove.isActing,
    remove: () => void remove.run(),
  };
}
export type Selection = ReturnType<typeof useSelection>;
