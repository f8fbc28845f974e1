import { ask } from '@/server/network/wrapper';
import { getHPViewAllData, type HealthProfileViewAll } from '../../data/readings';

/**
 * Sends a change of somebody's readings, and gives those that the answer holds. When that fails the answer may have got
 * lost, and the same again would count twice or be refused: the readings themselves say whether they have changed. Who
 * sends the same `again` looks there first.
 */
export async function changeReadings(
  userId: string,
  send: () => Promise<HealthProfileViewAll>,
  hasChanged: (now: HealthProfileViewAll) => boolean,
  again = false,
): Promise<HealthProfileViewAll> {
  const look = async () => {
    const now = await ask(getHPViewAllData, { params: { userId } }).catch(() => undefined);
    return now && hasChanged(now) ? now : undefined;
  };
  const before = again ? await look() : undefined;
  if (before) return before;
  try {
    return await send();
  } catch (error) {
    const now = await look();
    if (!now) throw error;
    return now;
  }
}
