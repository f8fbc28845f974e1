import { fetchFlagsFor } from '@/base/helpers/flags';
import { fillAppCommonConfigs } from '@/base/helpers/flagsAppCommon';
import { acrossSessions, SHORT_TIMEOUT_MS } from '@/base/helpers/promises';
import { processValues } from '@/base/store/singletons/processValues';
import { store } from '@/base/store/store';
import { prepareFirstScreen } from '@/features/home/shared/firstScreen';
import { device } from '@/platform/device';
import { flagService } from '@/platform/flags';
import { openWaitingLink } from '@/server/links/outsideLinks';
import { ensureGuestToken } from '@/server/session/guestToken';
import { renewSession } from './renewSession';

/**
 * If the flags of the last run are stored, the app fetches newer ones after this delay. Until then the first screen has
 * the device and the network to itself.
 */
const FLAGS_DELAY_MS = 500;

async function fetchFlags() {
  const { userId } = store.getState().userReducer.loggedInUser;
  await fetchFlagsFor(userId || (await device.id()), processValues.countryCode);
}

/** Loads the feature flags of the whole app. Those of the last run are used until newer ones arrive. */
async function loadFlags() {
  flagService.subscribe(fillAppCommonConfigs);
  if (await flagService.restore(processValues.countryCode))
    void acrossSessions.delay(FLAGS_DELAY_MS).then(fetchFlags);
  else await fetchFlags();
  fillAppCommonConfigs();
}

async function getGuestToken() {
  try {
    await acrossSessions.withTimeout(SHORT_TIMEOUT_MS, ensureGuestToken());
    return 'ready';
  } catch {
    return 'unanswered';
  }
}

/** Finds the screen of a link that was opened before the app restarted in another language. */
const findLinkedScreen = () =>
  acrossSessions.withTimeout(SHORT_TIMEOUT_MS, openWaitingLink()).catch(() => {});

/**
 * Loads what the first screen needs: a valid token, the feature flags, the screen of a link, and its own code. Each of
 * them has a time limit. "refused" means that the session has ended, and the sign-in opens.
 */
export async function prepareStart() {
  const { userId } = store.getState().userReducer.loggedInUser;
  const [session] = await Promise.all([
    userId ? renewSession() : getGuestToken(),
    loadFlags(),
    findLinkedScreen(),
    prepareFirstScreen(),
  ]);
  return session;
}
