import { getProductsBySearch } from '@/features/pharmacy/data/products';
import { useZone } from '@/features/places/shared/useZone';
import { isTransientError } from '@/server/network/send';
import { sendRequest } from '@/server/network/sendRequest';
import { useQuery } from '@/server/network/useQuery';

const PAGE_SIZE = 10;

/** Returns the first products that the pharmacy finds for a text, and their total number. */
export function useMatchingProducts(text: string, isEnabled: boolean) {
  const zone = useZone();
  const { data, error, isFetching, refetch } = useQuery(
    isEnabled ? { text: text.trim(), page: 0, pageSize: PAGE_SIZE, ...(zone && { zone }) } : null,
    params => sendRequest(getProductsBySearch, { params }),
  );
  const availableProducts = data?.data ?? [];
  // Sold-out products are last.
  const soldOutProducts = availableProducts.length < PAGE_SIZE ? (data?.oosData ?? []) : [];
  const products = [...availableProducts, ...soldOutProducts];
  return {
    products,
    total: Math.max(Number(data?.totalItems ?? 0), products.length),
    isFetching,
    /** Set if the answer got lost. A text that the pharmacy refuses has no results. */
    error: isTransientError(error) ? error : undefined,
    refetch,
  };
}

export type MatchingProducts = ReturnType<typeof useMatchingProducts>;
