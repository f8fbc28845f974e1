import { useZone } from '@/features/places/shared/useZone';
import { useRead } from '@/server/network/useRead';
import { ask } from '@/server/network/wrapper';
import { getBrandsPromotions, getCategoryPromotions } from '../../data/categories';
import type { ProductListParams } from '../../logic/productSource';
import type { LandingSectionItem } from './pageSections';

/** What is on offer in a category or of a brand, and whether that is still on its way. */
export function useListOffers({ item, brandId }: ProductListParams) {
  const categoryId = item?.isFromAutoSuggestionClick ? undefined : item?.categoryId;
  const id = categoryId ?? brandId;
  const zone = useZone();
  const read = useRead(
    id ? { id, zone } : null,
    params => ask(categoryId ? getCategoryPromotions : getBrandsPromotions, { params }),
    categoryId ? 'offersOfCategory' : 'offersOfBrand',
  );
  const offers = (read.data?.data ?? []).map(
    ({ name, mobile, redirectionUrl, ...banner }): LandingSectionItem => ({
      name: name || banner.bannerName,
      imageUrlNative: banner.appImage || mobile,
      redirectNative: banner.ctaAppDeepLink || banner.ctaWebLink || redirectionUrl,
    }),
  );
  return { offers, isLoading: read.isLoading && !read.data };
}
