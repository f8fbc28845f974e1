import { useSelector } from 'react-redux';
import { Skeleton, type Shape } from '@/components/loaders/Skeleton';
import { cartInfoSelector } from '../../data/localCart';

/** More don't fit on a screen. */
const MOST = 4;
const head: readonly Shape[] = [
  { width: 150, height: 20 },
  { width: 250, height: 15 },
];

/** While a cart is on its way: the outlines of what this phone knows to be in it. */
export function ShipmentSkeleton() {
  const { length } = useSelector(cartInfoSelector);
  const item = { height: 110, borderRadius: 8 };
  return (
    <Skeleton gap={12} shapes={[...head, ...Array<Shape>(Math.min(Math.max(length, 1), MOST)).fill(item)]} />
  );
}
