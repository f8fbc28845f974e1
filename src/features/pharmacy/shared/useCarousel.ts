import { useOnReturn } from '@/base/navigation/useOnReturn';
import { useZone } from '@/features/places/shared/useZone';
import { useRead } from '@/server/network/useRead';
import { readCarousel, titleOf, type CarouselRecord, type ProductRow } from '../logic/readCarousel';

/** The products of a row, for the places where somebody is. Elsewhere nothing can be brought, and nothing is asked. */
export function useCarousel(record: CarouselRecord): ProductRow & { isLoading: boolean } {
  const zone = useZone();
  const asked = useRead(
    record.data || zone ? { record, zone } : null,
    input => readCarousel(input.record, input.zone),
    record.data ? undefined : 'carousel',
  );
  useOnReturn(asked.readAgain);
  const row = asked.data ?? { title: titleOf(record), products: [] };
  // Products that need no asking are there at once.
  return { ...row, isLoading: asked.isLoading && !asked.data && !record.data };
}
