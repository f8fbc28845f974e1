import { getProductsBySearch } from '@/features/pharmacy/data/products';
import { useZone } from '@/features/places/shared/useZone';
import { sendRequest } from '@/server/network/sendRequest';
import { useQuery } from '@/server/network/useQuery';

const PAGE_SIZE = 10;

/** Returns the first products that the pharmacy finds for a text, and their total number. */
export function useMatchingProducts(text: string, isEnabled: boolean) {
  const zone = useZone();
  const { data, isFetching } = useQuery(
    isEnabled ? { text: text.trim(), page: 0, pageSize: PAGE_SIZE, ...(zone && { zone }) } : null,
    params => sendRequest(getProductsBySearch, { params }),
  );
  const products = data?.data ?? [];
  return { products, total: Math.max(Number(data?.totalItems ?? 0), products.length), isFetching };
}

export type MatchingProducts = ReturnType<typeof useMatchingProducts>;
