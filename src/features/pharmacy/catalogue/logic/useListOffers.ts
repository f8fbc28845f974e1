import { useZone } from '@/features/places/shared/useZone';
import { sendRequest } from '@/server/network/sendRequest';
import { useQuery } from '@/server/network/useQuery';
import { getBrandsPromotions, getCategoryPromotions } from '../../data/categories';
import type { ProductListParams } from '../../logic/productSource';
import { toSectionItem } from '../../logic/toSectionItem';

/** The banners of a category or brand, and whether they are still loading. */
export function useListOffers({ item, brandId }: ProductListParams) {
  const categoryId = item?.isFromAutoSuggestionClick ? undefined : item?.categoryId;
  const id = categoryId ?? brandId;
  const zone = useZone();
  const query = useQuery(
    id ? { id, zone } : null,
    params => sendRequest(categoryId ? getCategoryPromotions : getBrandsPromotions, { params }),
    categoryId ? 'offersOfCategory' : 'offersOfBrand',
  );
  const offers = (query.data?.data ?? []).map(toSectionItem);
  return { offers, isLoading: query.isFetching && !query.data };
}
