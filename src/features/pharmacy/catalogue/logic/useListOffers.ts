import { useZone } from '@/features/places/shared/useZone';
import { useQuery } from '@/server/network/useQuery';
import { sendRequest } from '@/server/network/wrapper';
import { getBrandsPromotions, getCategoryPromotions } from '../../data/categories';
import type { ProductListParams } from '../../logic/productSource';
import { slideOf } from '../../logic/slideOf';

/** The banners of a category or brand, and whether they are still being read. */
export function useListOffers({ item, brandId }: ProductListParams) {
  const categoryId = item?.isFromAutoSuggestionClick ? undefined : item?.categoryId;
  const id = categoryId ?? brandId;
  const zone = useZone();
  const read = useQuery(
    id ? { id, zone } : null,
    params => sendRequest(categoryId ? getCategoryPromotions : getBrandsPromotions, { params }),
    categoryId ? 'offersOfCategory' : 'offersOfBrand',
  );
  const offers = (read.data?.data ?? []).map(slideOf);
  return { offers, isLoading: read.isLoading && !read.data };
}
