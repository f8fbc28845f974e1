import { useEffect, useState } from 'react';
import { registerOverlays } from '@/base/navigation/overlays';

/** After this time, a link that hasn't found its screen no longer blocks the others. */
const TIMEOUT_MS = 10_000;

/** Whether the app is still looking for the screen of a link. */
export function useIsOpeningLink() {
  const [isWaiting, setIsWaiting] = useState(false);
  useEffect(() => registerOverlays({ setDeeplinkLoader: setIsWaiting }), []);
  useEffect(() => {
    if (!isWaiting) return;
    const timer = setTimeout(setIsWaiting, TIMEOUT_MS, false);
    return () => clearTimeout(timer);
  }, [isWaiting]);
  return isWaiting;
}
