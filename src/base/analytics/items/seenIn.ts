import type { SeenList } from '@/base/store/singletons/run/shopping';
import { UserManager } from '@/base/store/singletons/userManager';
import { skuOf, type Reported, type ReportedList } from './product';

const manager = UserManager.getInstance();

/** The list in which a product was seen, as its record says it, or else as it was noted. */
export const listOf = (product: Reported): SeenList => {
  const noted = manager.getSeenLists()[skuOf(product) ?? ''];
  return {
    itemListName: product?.itemListName ?? noted?.itemListName,
    itemListId: product?.itemListId ?? noted?.itemListId,
    position: product?.position ?? noted?.position,
  };
};

/**
 * Notes in which list products are seen or pressed, so that later events name it. Their records stay as they are: many
 * belong to the store.
 */
export function seenIn(products: NonNullable<ReportedList>, listAt: (position: number) => SeenList) {
  const seen = products.map((product, position) => ({ ...product, ...listOf(product), ...listAt(position) }));
  const noted = seen.flatMap(({ itemListName, itemListId, position, ...product }) => {
    const sku = skuOf(product);
    // Without a number it can't be told from others.
    return sku ? [[sku, { itemListName, itemListId, position }]] : [];
  });
  manager.setSeenLists({ ...manager.getSeenLists(), ...Object.fromEntries(noted) });
  return seen;
}
