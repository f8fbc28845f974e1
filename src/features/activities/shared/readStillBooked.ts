import { SHORT_TIMEOUT_MS } from '@/base/helpers/promises';
import type { StillBooked } from '@/features/person/shared/stillBooked';
import { sendRequest } from '@/server/network/wrapper';
import { getOrderAppointmentList, ofWholeFamily } from '../data/banners';
import { activityCard } from '../logic/activityCard';

const over = new Set<string | undefined>(['Cancelled', 'Missed', 'Delivered', 'Returned', 'Completed']);

/** The visits, care at home and orders that the family still waits for. */
export async function readStillBooked(): Promise<StillBooked[]> {
  const asked = { params: ofWholeFamily, showLoader: true, timeoutMs: SHORT_TIMEOUT_MS };
  const { data } = await sendRequest(getOrderAppointmentList, asked);
  return (data ?? []).flatMap(item => {
    const card = over.has(item.status) ? undefined : activityCard(item);
    return card ? [{ what: card.title || card.detail, when: card.when, userName: item.userName }] : [];
  });
}
