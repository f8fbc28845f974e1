import { useSelector } from 'react-redux';
import { DEFINED_NAME } from '@/base/analytics/names/pharmacyNames';
import { parseJSON } from '@/base/helpers/json';
import { cartInfoSelector } from '../../data/localCart';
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

/** A category is asked for what fits the first thing in the cart. */
const fitting = (record: CarouselRecord, sku?: string) =>
  record.type === DEFINED_NAME.CATEGORY && sku
    ? { ...record, recommendationData: { productIds: sku } }
    : record;

/** What goes well with what somebody buys. */
export function CartProductCarousels({ rows, page, bgColor }: Props) {
  const [first] = useSelector(cartInfoSelector);
  const records: unknown = typeof rows === 'string' ? parseJSON(rows) : rows;
  if (!Array.isArray(records)) return null;
  return records.map((record: CarouselRecord, index) => (
    <ProductCarousels
      key={index}
      record={fitting(record, first?.sku)}
      page={page}
      isBesideCart
      bgColor={bgColor}
      style={edgeToEdge}
    />
  ));
}
