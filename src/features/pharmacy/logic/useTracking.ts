/*
 * Keeps the tracking data of one order fresh: a query reads it, and both a return to the screen
 * and a repeating timer refetch it while the component is visible.
 */
import { convertToShape } from '@/base/helpers/json';
import { useOnReturn } from '@/base/navigation/useOnReturn';
import { usePolling } from '@/base/navigation/usePolling';
import { sendRequest } from '@/server/network/sendRequest';
import { useQuery } from '@/server/network/useQuery';
import { trackNow, type TrackedOrder } from '../data/tracking';

const POLLING_INTERVAL_MS = 30_000;
const emptyOrder: TrackedOrder = { orderStatus: [] };

/** Reads the progress of a delivery and its rider, repeatedly while the component is visible. */
export function useTracking({ trackId = '', id = '' }: { trackId?: string; id?: string }, isVisible = true) {
  // The result is shaped after emptyOrder, and showLoader is off because this read repeats in the
  // background.
  const query = useQuery({ orderNo: trackId, qmxOrderId: id }, async order =>
    convertToShape(
      emptyOrder,
      await sendRequest(trackNow, { params: { orderNumbers: [order] }, showLoader: false }),
    ),
  );
  useOnReturn(() => {
    if (isVisible) query.refetch();
  });
  // Gives 30,000 ms while visible and undefined while hidden.
  usePolling(() => (isVisible ? POLLING_INTERVAL_MS : undefined), query.refetch, isVisible);
  return query;
}
