import { useOnReturn } from '@/base/navigation/useOnReturn';
import { useZone } from '@/features/places/shared/useZone';
import { useLastData } from '@/server/network/useLastData';
import { useOptionalQuery } from '@/server/network/useOptionalQuery';
import { readCarousel, titleOf, type CarouselRecord, type ProductRowData } from '../logic/readCarousel';

/** Reads the products of a row for the delivery zone. Without a zone nothing is read. */
export function useCarousel(record: CarouselRecord): ProductRowData & { isLoading: boolean } {
  const zone = useZone();
  const query = useOptionalQuery(
    record.data || zone ? { record, zone } : null,
    input => readCarousel(input.record, input.zone),
    record.data ? undefined : 'carousel',
  );
  useOnReturn(query.refetch);
  // If one of the row's own products is removed, the others stay until the row is ready again.
  const lastRow = useLastData(record.data && query.data, '');
  const row = query.data ?? (record.data && lastRow) ?? { title: titleOf(record), products: [] };
  // A record with its own products is never loading.
  return { ...row, isLoading: query.isFetching && !query.data && !record.data };
}
