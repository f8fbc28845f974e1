import { acrossSessions, SHORT_TIMEOUT_MS } from '@/base/helpers/promises';
import type { RootState } from '@/base/store/state';
import { store } from '@/base/store/store';
import { logoutProcess, postLogoutDataReset } from './logout';

/** All URLs and texts depend on the country and the language, so the user chooses them before anything else. */
export const isMarketChosen = ({ userReducer }: RootState) =>
  Boolean(userReducer.storedCountryCode && userReducer.storedLanguageCode);

const waitBriefly = (step: Promise<unknown>) =>
  acrossSessions.withTimeout(SHORT_TIMEOUT_MS, step).catch(() => {});

/**
 * Signs the user out before a change of country, even if the server refuses. Call this while the URLs are still those
 * of the old country.
 */
export async function endMarketSession() {
  await waitBriefly(logoutProcess());
  if (store.getState().userReducer.loggedInUser.userId) await waitBriefly(postLogoutDataReset());
}
