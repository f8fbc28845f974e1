import { ask } from '@/server/network/wrapper';
import { getHPViewAllData, type HealthProfileViewAll } from '../../data/readings';

/** Nobody waits longer to hear whether something is saved. */
const PATIENCE_MS = 10_000;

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
    const asked = ask(getHPViewAllData, { params: { userId }, patience: PATIENCE_MS });
    const now = await asked.catch(() => undefined);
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
