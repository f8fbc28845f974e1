import { getProductsBySearch } from '@/features/pharmacy/data/products';
import { useZone } from '@/features/places/shared/useZone';
import { useQuery } from '@/server/network/useQuery';
import { sendRequest } from '@/server/network/wrapper';

const FIRST = 10;

/** The first products that the pharmacy finds for a text, and how many there are. Nothing is asked unless it is wanted. */
export function useFoundProducts(text: string, isWanted: boolean) {
  const zone = useZone();
  const { data, isLoading } = useQuery(
    isWanted ? { text: text.trim(), page: 0, pageSize: FIRST, ...(zone && { zone }) } : null,
    params => sendRequest(getProductsBySearch, { params }),
  );
  const products = data?.data ?? [];
  return { products, total: Math.max(data?.totalItems ?? 0, products.length), isLoading };
}

export type FoundProducts = ReturnType<typeof useFoundProducts>;
