import { SHORT_TIMEOUT_MS } from '@/base/helpers/promises';
import type { OpenBooking } from '@/features/person/shared/openBookings';
import { sendRequest } from '@/server/network/sendRequest';
import { getOrderAppointmentList, wholeFamilyParams } from '../data/banners';
import { createActivityCard } from '../logic/createActivityCard';

const finishedStatuses = new Set<string | undefined>([
  'Cancelled',
  'Missed',
  'Delivered',
  'Returned',
  'Completed',
]);

/** The visits, care at home and orders that the family is still waiting for. */
export async function readOpenBookings(): Promise<OpenBooking[]> {
  const options = { params: wholeFamilyParams, showLoader: true, timeoutMs: SHORT_TIMEOUT_MS };
  const { data } = await sendRequest(getOrderAppointmentList, options);
  return (data ?? []).flatMap(item => {
    const card = finishedStatuses.has(item.status) ? undefined : createActivityCard(item);
    return card ? [{ title: card.title || card.detail, date: card.when, userName: item.userName }] : [];
  });
}
