import { useEffect, useState } from 'react';

/** False for the first drawing: what moves needs to stand somewhere before, since only a change takes its time. */
export function useIsDrawn() {
  const [isDrawn, setIsDrawn] = useState(false);
  useEffect(() => {
    const begin = setTimeout(() => setIsDrawn(true), 30);
    return () => clearTimeout(begin);
  }, []);
  return isDrawn;
}
