import { processValues } from '@/base/store/singletons/processValues';
import { store } from '@/base/store/store';
import { currentLanguage } from '@/base/texts/text';
import { sendRequest } from '@/server/network/sendRequest';
import { firstPicture } from '../../data/assets';
import { categories, getVendureCategoryTree } from '../../data/categories';
import type { CategoryNode } from '../../data/types';

export interface ShopBrand {
  id?: string | number;
  title?: string;
  image?: string;
  /** The link that opens instead of the brand's products. */
  link?: string;
}

export interface ShopCategory {
  id: string;
  name: string;
  image: string;
  link?: string;
  brands: ShopBrand[];
  /** Undefined if the category has no subcategories. */
  subcategories?: ShopCategory[];
}

const convertVendureCategoryTreeToOld = (nodes: readonly CategoryNode[]): ShopCategory[] =>
  nodes.map(({ id, name, assets, customFields, children }) => ({
    id,
    name,
    image: firstPicture(assets) ?? '',
    link: customFields?.appNavigationURL,
    brands: (customFields?.featuredBrands ?? []).map(brand => ({
      id: brand.id,
      title: brand.name,
      image: firstPicture(brand.assets),
      link: brand.customFields?.appNavigationURL ?? brand.customFields?.appNavigationUrl,
    })),
    ...(children?.length && { subcategories: convertVendureCategoryTreeToOld(children) }),
  }));

/**
 * The shop's categories. They rarely change, so a page that opens shows the stored ones at once. A page that already
 * shows `last` gets the current ones.
 */
export async function readCategories(_: object, last?: readonly ShopCategory[]): Promise<ShopCategory[]> {
  const languageCode = currentLanguage();
  const storedTree = categories.slots.getVendureCategoryTree(store.getState()).data?.[0];
  const isOfMarketAndLanguage =
    storedTree?.languageCode === languageCode && storedTree.countryCode === processValues.countryCode;
  const answer = sendRequest(getVendureCategoryTree, { params: { languageCode } });
  if (!last && isOfMarketAndLanguage && storedTree.children?.length) {
    answer.catch(() => {});
    return convertVendureCategoryTreeToOld(storedTree.children);
  }
  const [root] = await answer;
  return convertVendureCategoryTreeToOld(root?.children ?? []);
}
