import ShoppingCart from 'lucide-react-native/icons/shopping-cart';
import { useEffect, useState } from 'react';
import { line, type PictureProps } from '@/base/pictures/picture';
import { localEventEmitter } from '@/base/store/singletons/localEventEmitter';
import { Gradual, useStillness } from '@/platform/movement';

const Cart = line(ShoppingCart);
const MS = 150;

/** The cart, which nods whenever something has come into it or gone. */
export function CartTabIcon(given: PictureProps) {
  const isStill = useStillness();
  const [isNodding, setIsNodding] = useState(false);
  useEffect(() => localEventEmitter.on('cartWobble', () => setIsNodding(true)), []);
  useEffect(() => {
    if (!isNodding) return;
    const timer = setTimeout(() => setIsNodding(false), MS);
    return () => clearTimeout(timer);
  }, [isNodding]);
  return (
    <Gradual
      of={['transform']}
      ms={MS}
      style={{ transform: [{ rotate: isNodding && !isStill ? '-20deg' : '0deg' }] }}
    >
      <Cart {...given} />
    </Gradual>
  );
}
