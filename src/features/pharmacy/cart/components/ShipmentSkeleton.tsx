import { useSelector } from 'react-redux';
import { Skeleton, type SkeletonShape } from '@/components/loaders/Skeleton';
import { cartInfoSelector } from '../../data/localCart';

/** More rows don't fit on a screen. */
const MAX_ROWS = 4;
const head: readonly SkeletonShape[] = [
  { width: 150, height: 20 },
  { width: 250, height: 15 },
];

/** The placeholders while a cart is being read: one for each product that was last known to be in it. */
export function ShipmentSkeleton() {
  const { length } = useSelector(cartInfoSelector);
  const item = { height: 110, borderRadius: 8 };
  return (
    <Skeleton
      gap={12}
      shapes={[...head, ...Array<SkeletonShape>(Math.min(Math.max(length, 1), MAX_ROWS)).fill(item)]}
    />
  );
}
