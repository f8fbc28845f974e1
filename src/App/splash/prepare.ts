import { ensureGuestToken } from '@/App/session/guestToken';
import { PATIENCE_MS, within } from '@/common/helpers/promises';
import { store } from '@/App/store/handle';
import { processValues } from '@/App/store/singletons/processValues';
import { fetchFlagsFor } from '@/common/helpers/flags';
import { fillAppCommonConfigs } from '@/common/helpers/flagsAppCommon';
import { device } from '@/platform/device';
import { flagService } from '@/platform/flags';
import { renewSession } from './renewSession';

/** The switches of the whole application. Those that come late still count. */
async function loadFlags(person: string) {
  const identity = person || (await device.id());
  await fetchFlagsFor(identity, processValues.countryCode);
  fillAppCommonConfigs();
  flagService.subscribe(fillAppCommonConfigs);
}

async function holdGuestToken() {
  try {
    await within(PATIENCE_MS, ensureGuestToken());
    return 'ready';
  } catch {
    return 'unanswered';
  }
}

/**
 * Gets what the first screen needs: a token that serves, and the switches. Each is waited for within its limit.
 * "refused" means that the way leads to the sign-in instead.
 */
export async function prepare() {
  const { userId } = store.getState().userReducer.loggedInUser;
  const [session] = await Promise.all([userId ? renewSession() : holdGuestToken(), loadFlags(userId)]);
  return session;
}
