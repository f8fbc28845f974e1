import { useEffect, useEffectEvent } from 'react';
import { useRestorableState } from '@/base/navigation/useRestorableState';
import type { Picked } from './useUpload';

/**
 * Adds chosen files. If the session ends meanwhile, they are sent when the page is back after the sign-in and
 * `isReady`.
 */
export function useAdding(add: (picked: Picked) => Promise<unknown>, isReady = true) {
  const [underWay, setUnderWay] = useRestorableState<Picked>('files under way');
  async function run(picked: Picked) {
    setUnderWay(picked);
    await add(picked);
    setUnderWay(undefined);
  }
  const goOn = useEffectEvent(() => underWay && void run(underWay));
  useEffect(() => {
    if (isReady) goOn();
  }, [isReady]);
  return run;
}
