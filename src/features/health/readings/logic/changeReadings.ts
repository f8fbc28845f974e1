import { ask } from '@/server/network/wrapper';
import { getHPViewAllData, type HealthProfileViewAll } from '../../data/readings';
import { SAVING_MS, sendOnce } from '../../logic/sendOnce';

/** Sends a change of somebody's readings once. Gives the readings in the answer or, if that is lost, all of them. */
export function changeReadings(
  userId: string,
  send: () => Promise<HealthProfileViewAll>,
  hasChanged: (now: HealthProfileViewAll) => boolean,
  again = false,
) {
  const look = async () => {
    const now = await ask(getHPViewAllData, { params: { userId }, patience: SAVING_MS });
    return hasChanged(now) ? now : undefined;
  };
  return sendOnce(send, look, again);
}
