import { useState } from 'react';
import { analyticsAddToCart, analyticsRemoveFromCart } from '@/base/analytics/events/pharmacyCart';
import { analyticsRemoveFromWishlist } from '@/base/analytics/events/pharmacyWishList';
import { userZoneValueSendToAPIs } from '@/base/helpers/zones';
import { store } from '@/base/store/store';
import { getLocalizedText } from '@/base/texts/text';
import { sendRequest } from '@/server/network/sendRequest';
import { errorToast, successToast } from '@/server/network/toasts';
import { useMutation } from '@/server/network/useMutation';
import { quantityInCart } from '../data/localCart';
import { removeFromWishList, type SavedProduct } from '../data/wishList';
import type { AnalyticsContext } from '../shared/analyticsContext';
import { changeAndReadCart, maxQuantityOf, signalCartChange, updateProductQuantityAPI } from '../shared/cart';
import { readSavedProducts, wishListParams, changeAndReadSaved } from '../shared/savedProducts';
import { useWishList } from './useWishList';

const inCart = (sku: string) => quantityInCart(sku)(store.getState());

/** Moves saved products to the cart. The shop moves only one unit of each, so the others are added afterwards. */
async function moveToCart(products: readonly SavedProduct[], change: () => Promise<string | undefined>) {
  const previousQuantities = products.map(({ sku }) => inCart(sku));
  const message = await changeAndReadCart(
    change,
    products.map(({ sku }) => sku),
  );
  for (const [index, product] of products.entries()) {
    const { sku, qty = 1 } = product;
    const newQuantity = Math.min(previousQuantities[index]! + qty, maxQuantityOf(product));
    // Products that have sold out meanwhile stay on the list.
    if (inCart(sku) > previousQuantities[index]! && inCart(sku) < newQuantity)
      await updateProductQuantityAPI(sku, newQuantity);
  }
  return message;
}

/** Where the list is shown: on its own page, in the cart, which then shows the change, or on the page of all lists. */
export type ListLocation = 'own page' | 'cart' | 'lists';

/** The products that the user has saved for later, and functions to select, remove or buy them. */
export function useShoppingList(page: AnalyticsContext['page'], location: ListLocation = 'own page') {
  const { userId, query, items } = useWishList();
  // Undefined while the user isn't selecting products.
  const [selectedSkus, setSelectedSkus] = useState<readonly string[]>();

  const removal = useMutation(async (products: readonly SavedProduct[], isForCart: boolean) => {
    const sku = products.map(product => product.sku);
    const params = {
      ...wishListParams,
      sku,
      userId,
      add_to_cart: isForCart,
      ...(location === 'cart' && { showCart: true }),
    };
    const change = () =>
      sendRequest(removeFromWishList, { params: userZoneValueSendToAPIs(params, true, true, true) });
    try {
      successToast(
        await (isForCart ? moveToCart(products, change) : changeAndReadSaved(sku, false, change())),
      );
      setSelectedSkus(undefined);
      if (isForCart) signalCartChange();
      const section = location === 'lists' ? undefined : getLocalizedText('MyShoppingList.header');
      for (const product of products) {
        if (isForCart) analyticsAddToCart({ section, product, page, quantity: product.qty ?? 1 });
        else if (location === 'lists') analyticsRemoveFromCart({ products: [product], page });
        else analyticsRemoveFromWishlist(section, product);
      }
    } catch (error) {
      errorToast(error);
    }
    // Read the list even after a failure: if the product is still shown, the user could move it to the cart twice.
    if (isForCart) await readSavedProducts().catch(() => {});
  });

  return {
    isGuest: !userId,
    query,
    items,
    isPending: removal.isPending,
    removeFromList: (products: readonly SavedProduct[], isForCart: boolean): void =>
      void removal.mutateAsync(products, isForCart),
    isSelecting: !!selectedSkus,
    selectedProducts: items.filter(({ sku }) => selectedSkus?.includes(sku)),
    startSelecting: () => setSelectedSkus([]),
    stopSelecting: () => setSelectedSkus(undefined),
    toggleSelection: (sku: string) =>
      setSelectedSkus((skus = []) =>
        skus.includes(sku) ? skus.filter(other => other !== sku) : [...skus, sku],
      ),
  };
}
export type ShoppingListState = ReturnType<typeof useShoppingList>;
