import { useState } from 'react';
import { analyticsAddToCart, analyticsRemoveFromCart } from '@/base/analytics/events/pharmacyCart';
import { analyticsRemoveFromWishlist } from '@/base/analytics/events/pharmacyWishList';
import { userZoneValueSendToAPIs } from '@/base/helpers/zones';
import { store } from '@/base/store/handle';
import { getLocalizedText } from '@/base/texts/text';
import { errorToast, successToast } from '@/server/network/toasts';
import { useMutation } from '@/server/network/useMutation';
import { sendRequest } from '@/server/network/wrapper';
import { quantityInCart } from '../data/localCart';
import { removeFromWishList, type SavedProduct } from '../data/wishList';
import { changeAndReadCart, maxQuantityOf, signalCartChange, updateProductQuantityAPI } from '../shared/cart';
import { readSavedProducts, wishListParams, changeAndReadSaved } from '../shared/savedProducts';
import type { AnalyticsContext } from '../shared/analyticsContext';
import { useWishList } from './useWishList';

const inCart = (sku: string) => quantityInCart(sku)(store.getState());

/** Moves saved products to the cart. The shop moves one of each, however many were saved. */
async function takeAll(products: readonly SavedProduct[], change: () => Promise<string | undefined>) {
  const before = products.map(({ sku }) => inCart(sku));
  const message = await changeAndReadCart(
    change,
    products.map(({ sku }) => sku),
  );
  for (const [place, product] of products.entries()) {
    const { sku, qty = 1 } = product;
    const wanted = Math.min(before[place]! + qty, maxQuantityOf(product));
    // What has sold out meanwhile stays on the list.
    if (inCart(sku) > before[place]! && inCart(sku) < wanted) await updateProductQuantityAPI(sku, wanted);
  }
  return message;
}

/** Where the list stands: on a page of its own, in the cart, which then shows the change, or among all that somebody keeps. */
export type ListPlace = 'own page' | 'cart' | 'lists';

/** What somebody has saved to buy later, and what they do with it: one thing, or several at a time. */
export function useShoppingList(page: AnalyticsContext['page'], place: ListPlace = 'own page') {
  const { userId, saved, items } = useWishList();
  // Undefined while nobody is choosing.
  const [chosen, setChosen] = useState<readonly string[]>();

  const take = useMutation(async (products: readonly SavedProduct[], isForCart: boolean) => {
    const sku = products.map(product => product.sku);
    const wanted = {
      ...wishListParams,
      sku,
      userId,
      add_to_cart: isForCart,
      ...(place === 'cart' && { showCart: true }),
    };
    const change = () =>
      sendRequest(removeFromWishList, { params: userZoneValueSendToAPIs(wanted, true, true, true) });
    try {
      successToast(await (isForCart ? takeAll(products, change) : changeAndReadSaved(sku, false, change())));
      setChosen(undefined);
      if (isForCart) signalCartChange();
      const section = place === 'lists' ? undefined : getLocalizedText('MyShoppingList.header');
      for (const product of products) {
        if (isForCart) analyticsAddToCart({ section, product, page, quantity: product.qty ?? 1 });
        else if (place === 'lists') analyticsRemoveFromCart({ products: [product], page });
        else analyticsRemoveFromWishlist(section, product);
      }
    } catch (error) {
      errorToast(error);
    }
    // Read even after a lost answer: if the product is still shown, it could be moved to the cart twice.
    if (isForCart) await readSavedProducts().catch(() => {});
  });

  return {
    isGuest: !userId,
    saved,
    items,
    isPending: take.isPending,
    take: (products: readonly SavedProduct[], isForCart: boolean): void =>
      void take.mutate(products, isForCart),
    isChoosing: !!chosen,
    chosen: items.filter(({ sku }) => chosen?.includes(sku)),
    startChoosing: () => setChosen([]),
    stopChoosing: () => setChosen(undefined),
    choose: (sku: string) =>
      setChosen((skus = []) => (skus.includes(sku) ? skus.filter(other => other !== sku) : [...skus, sku])),
  };
}
export type ShoppingListState = ReturnType<typeof useShoppingList>;
