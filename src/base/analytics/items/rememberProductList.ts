import type { SeenList } from '@/base/store/singletons/run/shopping';
import { UserManager } from '@/base/store/singletons/userManager';
import { skuOf, type OptionalProduct, type OptionalProducts } from './product';

const manager = UserManager.getInstance();

/** The list in which the user saw a product: from the product itself, else as `rememberProductList` has stored it. */
export const sourceListOf = (product: OptionalProduct): SeenList => {
  const storedList = manager.getSeenLists()[skuOf(product) ?? ''];
  return {
    itemListName: product?.itemListName ?? storedList?.itemListName,
    itemListId: product?.itemListId ?? storedList?.itemListId,
    position: product?.position ?? storedList?.position,
  };
};

/**
 * Remembers in which list the user saw or pressed products, so that later events can name the list. Returns copies of
 * the products with these fields, since the originals may belong to the store.
 */
export function rememberProductList(
  products: NonNullable<OptionalProducts>,
  listAt: (position: number) => SeenList,
) {
  const seen = products.map((product, position) => ({
    ...product,
    ...sourceListOf(product),
    ...listAt(position),
  }));
  const newEntries = seen.flatMap(({ itemListName, itemListId, position, ...product }) => {
    const sku = skuOf(product);
    // Without a SKU, a product can't be found again.
    return sku ? [[sku, { itemListName, itemListId, position }]] : [];
  });
  manager.setSeenLists({ ...manager.getSeenLists(), ...Object.fromEntries(newEntries) });
  return seen;
}
