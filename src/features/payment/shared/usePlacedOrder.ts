import { useIsFocused } from '@react-navigation/native';
import { useEffect, useRef, useState } from 'react';

/** Remembers the order that a checkout has placed, so that the next press pays for it and places no second one. */
export function usePlacedOrder<Order>(initialOrder?: Order, onOrderChange?: (order?: Order) => void) {
  // A ref, since a function that began in an earlier render has to see the latest value.
  const currentOrder = useRef(initialOrder);
  const lastOrder = useRef(initialOrder);
  const [placedOrder, setOrder] = useState(initialOrder);
  const isFocusedNow = useRef(true);
  const isFocused = useIsFocused();
  useEffect(() => {
    isFocusedNow.current = isFocused;
    return () => void (isFocusedNow.current = false);
  }, [isFocused]);
  return {
    placedOrder,
    getPlacedOrder: () => currentOrder.current,
    /** The last order, even if the next press places a new one. */
    getLastOrder: () => lastOrder.current,
    setPlacedOrder(order?: Order) {
      currentOrder.current = order;
      lastOrder.current = order ?? lastOrder.current;
      setOrder(order);
      onOrderChange?.(order);
    },
    /** Whether the buyer is still on the checkout. */
    isScreenFocused: () => isFocusedNow.current,
  };
}
