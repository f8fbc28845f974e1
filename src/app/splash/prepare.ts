import { prepareFirstScreen } from '@/features/home/shared/firstScreen';
import { openWaitingLink } from '@/server/links/outsideLinks';
import { ensureGuestToken } from '@/server/session/guestToken';
import { acrossSessions, SHORT_TIMEOUT_MS } from '@/base/helpers/promises';
import { store } from '@/base/store/handle';
import { processValues } from '@/base/store/singletons/processValues';
import { fetchFlagsFor } from '@/base/helpers/flags';
import { fillAppCommonConfigs } from '@/base/helpers/flagsAppCommon';
import { device } from '@/platform/device';
import { flagService } from '@/platform/flags';
import { renewSession } from './renewSession';

/**
 * With flags from the last run, newer ones are fetched after this pause. Until then the first screen has the phone and
 * the network to itself.
 */
const NEWER_FLAGS_MS = 500;

async function fetchFlags() {
  const { userId } = store.getState().userReducer.loggedInUser;
  await fetchFlagsFor(userId || (await device.id()), processValues.countryCode);
}

/** The switches of the whole application. Those of the last run serve until newer ones come. */
async function loadFlags() {
  flagService.subscribe(fillAppCommonConfigs);
  if (await flagService.restore(processValues.countryCode))
    void acrossSessions.delay(NEWER_FLAGS_MS).then(fetchFlags);
  else await fetchFlags();
  fillAppCommonConfigs();
}

async function holdGuestToken() {
  try {
    await acrossSessions.withTimeout(SHORT_TIMEOUT_MS, ensureGuestToken());
    return 'ready';
  } catch {
    return 'unanswered';
  }
}

/** The screen of a link that was opened before the restart into another language. */
const findLinkedScreen = () => acrossSessions.withTimeout(SHORT_TIMEOUT_MS, openWaitingLink()).catch(() => {});

/**
 * Gets what the first screen needs: a token that serves, the switches, what a link has asked for, and its code. Each is waited for
 * within its limit. "refused" means that the way leads to the sign-in instead.
 */
export async function prepare() {
  const { userId } = store.getState().userReducer.loggedInUser;
  const [session] = await Promise.all([
    userId ? renewSession() : holdGuestToken(),
    loadFlags(),
    findLinkedScreen(),
    prepareFirstScreen(),
  ]);
  return session;
}
