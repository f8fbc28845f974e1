import { useEffect, useState } from 'react';

/** False for the first drawing. Only a change of a value is animated, so an animation needs one to start from. */
export function useIsDrawn() {
  const [isDrawn, setIsDrawn] = useState(false);
  useEffect(() => {
    const begin = setTimeout(() => setIsDrawn(true), 30);
    return () => clearTimeout(begin);
  }, []);
  return isDrawn;
}
