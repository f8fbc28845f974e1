import { parseJSON } from '@/base/helpers/json';
import type { CarouselRecord } from '../../logic/readCarousel';
import { ProductCarousels } from '../../shared/ProductCarousels';
import type { Surroundings } from '../../shared/surroundings';
import { edgeToEdge } from './edgeToEdge';

interface Props {
  /** The rows that the configuration wants here, perhaps as text. */
  rows: unknown;
  page: Surroundings['page'];
  /** Sets them off from what somebody buys. */
  bgColor?: string;
}

/** What goes well with what somebody buys. */
export function CartProductCarousels({ rows, page, bgColor }: Props) {
  const records: unknown = typeof rows === 'string' ? parseJSON(rows) : rows;
  if (!Array.isArray(records)) return null;
  return records.map((record: CarouselRecord, index) => (
    <ProductCarousels
      key={index}
      record={record}
      page={page}
      isBesideCart
      bgColor={bgColor}
      style={edgeToEdge}
    />
  ));
}
