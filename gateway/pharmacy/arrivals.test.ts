import type { DeliveryKind } from '../records';
import type { VisitorCall } from '../routers';
import { getArrivalTime, getDeliveryPromise } from './arrivals';

const callAt = (now: number, country: VisitorCall['country']) => ({ now, country }) as VisitorCall;

// Dubai is four hours ahead of UTC, Riyadh three.
test.each<[VisitorCall['country'], DeliveryKind, string, string, string]>([
  ['AE', 'EXPRESS', '2026-01-15T08:00Z', '2026-01-15T11:00Z', 'today'],
  ['AE', 'EXPRESS', '2026-01-15T15:59Z', '2026-01-15T18:59Z', 'today'],
  ['AE', 'EXPRESS', '2026-01-15T19:00Z', '2026-01-16T08:00Z', 'tomorrow'],
  ['SA', 'EXPRESS', '2026-01-15T16:30Z', '2026-01-15T19:30Z', 'today'],
  ['AE', 'EXPRESS', '2026-01-15T22:00Z', '2026-01-16T08:00Z', 'today'],
  ['AE', 'FLASH', '2026-01-15T08:00Z', '2026-01-15T09:00Z', 'within the hour'],
  ['AE', 'STANDARD', '2026-01-15T08:00Z', '2026-01-16T14:00Z', 'tomorrow'],
  ['AE', 'RX', '2026-01-15T19:00Z', '2026-01-16T14:00Z', 'tomorrow'],
])(
  'in %s, a delivery by %s that is ordered at %s arrives at %s, which is %s',
  (country, kind, orderedAt, arrivesAt, promise) => {
    const call = callAt(Date.parse(orderedAt), country);
    expect(new Date(getArrivalTime(call, kind, call.now)).toISOString()).toBe(
      new Date(arrivesAt).toISOString(),
    );
    expect(getDeliveryPromise(call, kind).en).toBe(promise);
  },
);
