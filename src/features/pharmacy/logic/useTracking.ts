import { shapedLike } from '@/base/helpers/json';
import { useNextLook } from '@/base/navigation/useNextLook';
import { useRead } from '@/server/network/useRead';
import { ask } from '@/server/network/wrapper';
import { trackNow, type TrackedOrder } from '../data/tracking';

const EVERY_MS = 30_000;
const nothingYet: TrackedOrder = { orderStatus: [] };

/** How far a delivery is and who brings it, asked for again and again while somebody looks. */
export function useTracking({ trackId = '', id = '' }: { trackId?: string; id?: string }, isSeen = true) {
  const tracked = useRead({ orderNo: trackId, qmxOrderId: id }, async order =>
    shapedLike(nothingYet, await ask(trackNow, { params: { orderNumbers: [order] }, showLoader: false })),
  );
  useNextLook(() => (isSeen ? EVERY_MS : undefined), tracked.readAgain, isSeen);
  return tracked;
}
