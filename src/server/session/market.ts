import { acrossSessions, SHORT_TIMEOUT_MS } from '@/base/helpers/promises';
import { store } from '@/base/store/handle';
import type { RootState } from '@/base/store/state';
import { logoutProcess, postLogoutDataReset } from './logout';

/** Country and language come before anything else: every address and every text depends on them. */
export const isMarketChosen = ({ userReducer }: RootState) =>
  Boolean(userReducer.storedCountryCode && userReducer.storedLanguageCode);

const attempt = (step: Promise<unknown>) => acrossSessions.within(SHORT_TIMEOUT_MS, step).catch(() => {});

/**
 * Signs out before a change of country, even if the server refuses. Call it while the addresses are still those of the
 * old country.
 */
export async function endMarketSession() {
  await attempt(logoutProcess());
  if (store.getState().userReducer.loggedInUser.userId) await attempt(postLogoutDataReset());
}
