import { useEffect, useState } from 'react';

/**
 * False at first, and true after the first rendering. An animation needs this, because it only starts with a change.
 */
export function useHasRendered() {
  const [hasRendered, setHasRendered] = useState(false);
  useEffect(() => {
    const timer = setTimeout(() => setHasRendered(true), 30);
    return () => clearTimeout(timer);
  }, []);
  return hasRendered;
}
