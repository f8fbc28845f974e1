import { useState } from 'react';
import { useSelector } from 'react-redux';
import { parseJSON } from '@/base/helpers/json';
import { cartInfoSelector } from '../../data/localCart';
import type { CarouselRecord } from '../../logic/readCarousel';
import { ProductCarousels } from '../../shared/ProductCarousels';
import type { AnalyticsContext } from '../../shared/surroundings';
import { edgeToEdge } from './edgeToEdge';

interface Props {
  /** The rows that the configuration wants here, perhaps as text. */
  rows: unknown;
  page: AnalyticsContext['page'];
  /** Sets the rows off from the products in the cart. */
  bgColor?: string;
}

/** Recommendations for the products in the cart. */
export function CartProductCarousels({ rows, page, bgColor }: Props) {
  const [now] = useSelector(cartInfoSelector);
  // The rows fit the first product in the cart. It isn't updated, or they would change while somebody adds from them.
  const [first] = useState(now);
  const records: unknown = typeof rows === 'string' ? parseJSON(rows) : rows;
  if (!Array.isArray(records)) return null;
  return records.map((record: CarouselRecord, index) => (
    <ProductCarousels
      key={index}
      record={first ? { ...record, recommendationData: { productIds: first.sku } } : record}
      page={page}
      isBesideCart
      bgColor={bgColor}
      style={edgeToEdge}
    />
  ));
}
