import { usePolling } from '@/base/navigation/usePolling';
import { useOnReturn } from '@/base/navigation/useOnReturn';
import { serverNow } from '@/server/network/clock';

/** No page stands open that long, and a timer can't wait for weeks. */
const DAY_MS = 86_400_000;

/**
 * Reads free times again as soon as one of those that are shown has begun, and not before: a new answer lacks the time that is
 * held for whoever looks at it. Where there was none, whoever comes back may find one.
 */
export function useTimesAhead(starts: readonly string[], refetch: () => void) {
  const first = Math.min(...starts.map(start => Date.parse(start)));
  useOnReturn(() => {
    if (!starts.length || first <= serverNow()) refetch();
  });
  usePolling(
    () => {
      const left = first - serverNow();
      return left > 0 && left < DAY_MS ? left : undefined;
    },
    refetch,
    first,
  );
}
