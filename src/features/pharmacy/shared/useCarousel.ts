import { useSelector } from 'react-redux';
import { userZone } from '@/base/helpers/zones';
import { useWhenSeen } from '@/base/navigation/useWhenSeen';
import { updateZoneSelector } from '@/features/places/data/selectors';
import { useRead } from '@/server/network/useRead';
import { readCarousel, type CarouselRecord, type ProductRow } from '../logic/readCarousel';

/** The products of a row, for the places where somebody is. Elsewhere nothing can be brought, and nothing is shown. */
export function useCarousel(record: CarouselRecord): ProductRow {
  // Drawn again when another address is chosen.
  useSelector(updateZoneSelector());
  const zone = userZone().join(',');
  const asked = useRead(!record.data && zone ? { record, zone } : null, input =>
    readCarousel(input.record, input.zone),
  );
  useWhenSeen(asked.readAgain);
  if (record.data) return { title: record.title as string, products: record.data };
  return asked.data ?? { products: [] };
}
