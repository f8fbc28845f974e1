import { useEffect, useRef } from 'react';

/**
 * Removes the pages of an `<iframe>` from the browser's history when the frame is removed: otherwise the back button
 * would seem to do nothing, once for each of these pages.
 *
 * Call the returned function for each page that the frame has loaded. The last page may close the frame before it is
 * loaded. If more pages were loaded than the history contains, the user has gone back inside the frame. Then the
 * position in the history is unknown, and the history stays unchanged.
 */
export function useFrameHistory() {
  const loadedPages = useRef(0);
  useEffect(() => {
    const initialLength = history.length;
    return () => {
      const addedEntries = history.length - initialLength;
      if (addedEntries > 0 && loadedPages.current <= addedEntries + 1) history.go(-addedEntries);
    };
  }, []);
  return () => void (loadedPages.current += 1);
}
