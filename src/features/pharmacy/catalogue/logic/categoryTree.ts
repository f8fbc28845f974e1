import { currentLanguage } from '@/base/texts/text';
import { sendRequest } from '@/server/network/wrapper';
import { store } from '@/base/store/handle';
import { processValues } from '@/base/store/singletons/processValues';
import { firstPicture } from '../../data/assets';
import { categories, getVendureCategoryTree } from '../../data/categories';
import type { CategoryNode } from '../../data/types';

export interface ShopBrand {
  id?: string | number;
  title?: string;
  image?: string;
  /** Where it leads, if not to its products. */
  link?: string;
}

export interface ShopCategory {
  id: string;
  name: string;
  image: string;
  link?: string;
  brands: ShopBrand[];
  /** A category that isn't divided any further has none. */
  parts?: ShopCategory[];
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
    ...(children?.length && { parts: convertVendureCategoryTreeToOld(children) }),
  }));

/** The shop's categories. They rarely change, so they are asked for once, and again in another market or language. */
export async function readCategories(): Promise<ShopCategory[]> {
  const languageCode = currentLanguage();
  const kept = categories.slots.getVendureCategoryTree(store.getState()).data?.[0];
  const isOurs = kept?.languageCode === languageCode && kept.countryCode === processValues.countryCode;
  const isKept = isOurs && kept.children?.length;
  const [root] = isKept ? [kept] : await sendRequest(getVendureCategoryTree, { params: { languageCode } });
  return convertVendureCategoryTreeToOld(root?.children ?? []);
}
