import { useState } from 'react';
import { useSelector } from 'react-redux';
import { parseJSON } from '@/base/helpers/json';
import { cartInfoSelector } from '../../data/localCart';
import type { CarouselRecord } from '../../logic/readCarousel';
import type { AnalyticsContext } from '../../shared/analyticsContext';
import { ProductCarousels } from '../../shared/ProductCarousels';
import { edgeToEdge } from './edgeToEdge';

interface Props {
  /** The rows from the configuration, possibly as JSON text. */
  rows: unknown;
  page: AnalyticsContext['page'];
  /** A background that separates the rows from the products in the cart. */
  bgColor?: string;
}

/** Recommendations for the products in the cart. */
export function CartProductCarousels({ rows, page, bgColor }: Props) {
  const [firstLine] = useSelector(cartInfoSelector);
  // The rows fit the first product in the cart. It isn't updated, or the rows would change while the user adds from
  // them.
  const [initialLine] = useState(firstLine);
  const records: unknown = typeof rows === 'string' ? parseJSON(rows) : rows;
  if (!Array.isArray(records)) return null;
  return records.map((record: CarouselRecord, index) => (
    <ProductCarousels
      key={index}
      record={initialLine ? { ...record, recommendationData: { productIds: initialLine.sku } } : record}
      page={page}
      isBesideCart
      bgColor={bgColor}
      style={edgeToEdge}
    />
  ));
}
