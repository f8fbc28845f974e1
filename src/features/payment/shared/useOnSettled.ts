import { useEffect, useRef } from 'react';
import { useSelector } from 'react-redux';
import type { RootState } from '@/base/store/state';

/** Runs when a payment has begun or ended meanwhile: what was read of the things that are paid is older than that. */
export function useOnSettled(act: () => void) {
  const open = useSelector(({ unsettledPayments }: RootState) => Object.keys(unsettledPayments).join());
  const last = useRef(open);
  useEffect(() => {
    if (last.current !== open) act();
    last.current = open;
  }, [open]);
}
