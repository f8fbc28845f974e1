import { useOnReturn } from '@/base/navigation/useOnReturn';
import { usePolling } from '@/base/navigation/usePolling';
import { serverNow } from '@/server/network/clock';

/** No screen stays open longer than this, and timers can't wait for weeks. */
const DAY_MS = 86_400_000;

/**
 * Reads free times again as soon as one of the visible times has passed. It doesn't read them earlier, because a new
 * answer leaves out the time that is reserved for the user who is looking at it. If there were no free times, they are
 * read again whenever the user returns to the screen.
 */
export function useRefetchPassedTimes(starts: readonly string[], refetch: () => void) {
  const firstStart = Math.min(...starts.map(start => Date.parse(start)));
  useOnReturn(() => {
    if (!starts.length || firstStart <= serverNow()) refetch();
  });
  usePolling(
    () => {
      const remainingMs = firstStart - serverNow();
      return remainingMs > 0 && remainingMs < DAY_MS ? remainingMs : undefined;
    },
    refetch,
    firstStart,
  );
}
