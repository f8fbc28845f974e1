import { prepareFirstScreen } from '@/features/home/shared/firstScreen';
import { openWaitingLink } from '@/server/links/outsideLinks';
import { ensureGuestToken } from '@/server/session/guestToken';
import { ofRun, PATIENCE_MS } from '@/base/helpers/promises';
import { store } from '@/base/store/handle';
import { processValues } from '@/base/store/singletons/processValues';
import { fetchFlagsFor } from '@/base/helpers/flags';
import { fillAppCommonConfigs } from '@/base/helpers/flagsAppCommon';
import { device } from '@/platform/device';
import { flagService } from '@/platform/flags';
import { renewSession } from './renewSession';

/** The switches of the whole application. Those of the last run serve until newer ones come. */
async function loadFlags(person: string) {
  flagService.subscribe(fillAppCommonConfigs);
  const country = processValues.countryCode;
  const hasKept = await flagService.restore(country);
  const fetched = fetchFlagsFor(person || (await device.id()), country);
  if (!hasKept) await fetched;
  fillAppCommonConfigs();
}

async function holdGuestToken() {
  try {
    await ofRun.within(PATIENCE_MS, ensureGuestToken());
    return 'ready';
  } catch {
    return 'unanswered';
  }
}

/** The screen of a link that was opened before the restart into another language. */
const findLinkedScreen = () => ofRun.within(PATIENCE_MS, openWaitingLink()).catch(() => {});

/**
 * Gets what the first screen needs: a token that serves, the switches, what a link has asked for, and its code. Each is waited for
 * within its limit. "refused" means that the way leads to the sign-in instead.
 */
export async function prepare() {
  const { userId } = store.getState().userReducer.loggedInUser;
  const [session] = await Promise.all([
    userId ? renewSession() : holdGuestToken(),
    loadFlags(userId),
    findLinkedScreen(),
    ofRun.within(PATIENCE_MS, prepareFirstScreen()).catch(() => {}),
  ]);
  return session;
}
