import { useEffect, useRef } from 'react';
import { addHistoryEntry, removeHistoryEntries, removeLatestHistoryEntry } from './index.web';

/**
 * Removes the pages of an `<iframe>` from the browser's history when the frame is removed: otherwise the back button
 * would seem to do nothing, once for each of these pages.
 *
 * Call the returned function for each page that the frame has loaded. The last page may close the frame before it is
 * loaded. If more pages were loaded than the history contains, they have replaced each other, or the user has gone back
 * inside the frame. Then the number of entries to remove is unknown.
 */
export function useFrameHistory() {
  const loadedPages = useRef(0);
  useEffect(() => {
    // This also removes the entries of earlier frames, which would be counted as pages of this one.
    addHistoryEntry();
    const initialLength = history.length;
    const initialState = history.state;
    // The user has gone back past the pages of the frame, so there are none to remove until it loads others.
    const forgetPages = () => void (loadedPages.current = 0);
    window.addEventListener('popstate', forgetPages, true);
    return () => {
      window.removeEventListener('popstate', forgetPages, true);
      // The first click, or a frame above this one, has added an entry, which the back button needs.
      if (history.state !== initialState) return;
      const addedEntries = history.length - initialLength;
      const pageCount = loadedPages.current;
      // The entry that was added above is removed, too: Safari can't return to it from the pages of a removed frame.
      if (pageCount > addedEntries + 1) removeLatestHistoryEntry();
      else if (pageCount > 0) removeHistoryEntries(addedEntries + 1);
    };
  }, []);
  return () => void (loadedPages.current += 1);
}
