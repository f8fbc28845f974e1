import { useEffect, useRef } from 'react';
import { useSelector } from 'react-redux';
import type { RootState } from '@/base/store/state';

/**
 * Calls `onChange` when a payment has begun or ended, since what the screen shows of the paid orders may be out of
 * date.
 */
export function useOnPaymentsChange(onChange: () => void) {
  const paymentKeys = useSelector(({ unsettledPayments }: RootState) =>
    Object.keys(unsettledPayments).join(),
  );
  const previousKeys = useRef(paymentKeys);
  useEffect(() => {
    if (previousKeys.current !== paymentKeys) onChange();
    previousKeys.current = paymentKeys;
  }, [paymentKeys]);
}
