import { useEffect, useState } from 'react';
import { fillOverlays } from '@/App/navigation/overlays';
import { Spinner, useSteady } from '../loader/withSpinner';

/** A link that has found no screen by then doesn't keep anybody from using the others. */
const LIMIT_MS = 10_000;

/** The busy indicator that stands while a link finds its screen. */
export function LinkLoader() {
  const [isShown, setIsShown] = useState(false);
  useEffect(() => fillOverlays({ setDeeplinkLoader: setIsShown }), []);
  useEffect(() => {
    if (!isShown) return;
    const timer = setTimeout(setIsShown, LIMIT_MS, false);
    return () => clearTimeout(timer);
  }, [isShown]);
  return <Spinner visible={useSteady(isShown)} />;
}
