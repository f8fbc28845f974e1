/*
 * Tilts the cart's icon on a 'cartWobble' event: the event sets a state, a timer clears it, and
 * the transition animates both changes.
 */
import ShoppingCart from 'lucide-react-native/icons/shopping-cart';
import { useEffect, useState } from 'react';
import { lineIcon, type PictureProps } from '@/base/pictures/picture';
import { localEventEmitter } from '@/base/store/singletons/localEventEmitter';
import { TransitionView, usePrefersReducedMotion } from '@/platform/movement';

const Cart = lineIcon(ShoppingCart);
/**
 * Serves as the animation's length and as the timer's delay, so the icon turns back once it's
 * fully tilted, about 300 ms in all.
 */
const MS = 150;

/** The cart's icon, which tilts for a moment when products were added or removed. */
export function CartTabIcon(props: PictureProps) {
  const isStill = usePrefersReducedMotion();
  const [isTilted, setIsTilted] = useState(false);
  useEffect(() => localEventEmitter.on('cartWobble', () => setIsTilted(true)), []);
  useEffect(() => {
    // An event during a tilt changes no state, so it doesn't restart the timer.
    if (!isTilted) return;
    const timer = setTimeout(() => setIsTilted(false), MS);
    return () => clearTimeout(timer);
  }, [isTilted]);
  return (
    <TransitionView
      properties={['transform']}
      ms={MS}
      style={{ transform: [{ rotate: isTilted && !isStill ? '-20deg' : '0deg' }] }}
    >
      <Cart {...props} />
    </TransitionView>
  );
}
