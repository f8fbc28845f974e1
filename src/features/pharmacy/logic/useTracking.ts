import { convertToShape } from '@/base/helpers/json';
import { usePolling } from '@/base/navigation/usePolling';
import { useQuery } from '@/server/network/useQuery';
import { sendRequest } from '@/server/network/wrapper';
import { trackNow, type TrackedOrder } from '../data/tracking';

const EVERY_MS = 30_000;
const nothingYet: TrackedOrder = { orderStatus: [] };

/** How far a delivery is and who brings it, asked for again and again while somebody looks. */
export function useTracking({ trackId = '', id = '' }: { trackId?: string; id?: string }, isSeen = true) {
  const tracked = useQuery({ orderNo: trackId, qmxOrderId: id }, async order =>
    convertToShape(
      nothingYet,
      await sendRequest(trackNow, { params: { orderNumbers: [order] }, showLoader: false }),
    ),
  );
  usePolling(() => (isSeen ? EVERY_MS : undefined), tracked.refetch, isSeen);
  return tracked;
}
