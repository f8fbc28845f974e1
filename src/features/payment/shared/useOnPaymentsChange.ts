import { useEffect, useRef } from 'react';
import { useSelector } from 'react-redux';
import type { RootState } from '@/base/store/state';

/**
 * Calls `act` when a payment has begun or ended, since what the screen shows of the paid things may be out of date.
 */
export function useOnPaymentsChange(act: () => void) {
  const open = useSelector(({ unsettledPayments }: RootState) => Object.keys(unsettledPayments).join());
  const last = useRef(open);
  useEffect(() => {
    if (last.current !== open) act();
    last.current = open;
  }, [open]);
}
