import { useEffect, useRef } from 'react';
import { useRead } from '@/server/network/useRead';
import { ask } from '@/server/network/wrapper';
import { trackNow, type TrackingStep } from '@/features/pharmacy/data/tracking';
import type { ActivityItem } from '../data/banners';

const EVERY_MS = 30_000;

/** The steps of a delivery, asked for again and again while somebody looks. A failure leaves what is known. */
export function useTracking({ trackId = '', id = '' }: ActivityItem, isSeen: boolean) {
  const known = useRef<TrackingStep[]>(undefined);
  const steps = useRead({ orderNo: trackId, qmxOrderId: id }, async order => {
    try {
      const { orderStatus = [] } = await ask(trackNow, {
        params: { orderNumbers: [order] },
        showLoader: false,
      });
      known.current = orderStatus;
    } catch (error) {
      if (!known.current) throw error;
    }
    return known.current;
  });
  useEffect(() => {
    if (!isSeen) return;
    const timer = setInterval(steps.readAgain, EVERY_MS);
    return () => clearInterval(timer);
  }, [isSeen]);
  return steps;
}
