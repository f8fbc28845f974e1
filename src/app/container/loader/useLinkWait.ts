import { useEffect, useState } from 'react';
import { registerOverlays } from '@/base/navigation/overlays';

/** A link that has found no screen by then doesn't keep anybody from using the others. */
const LIMIT_MS = 10_000;

/** Whether a link is still finding its screen. */
export function useLinkWait() {
  const [isWaiting, setIsWaiting] = useState(false);
  useEffect(() => registerOverlays({ setDeeplinkLoader: setIsWaiting }), []);
  useEffect(() => {
    if (!isWaiting) return;
    const timer = setTimeout(setIsWaiting, LIMIT_MS, false);
    return () => clearTimeout(timer);
  }, [isWaiting]);
  return isWaiting;
}
