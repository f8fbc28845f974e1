import { GET_ACCESS_TOKEN_API } from '@/server/network/refresh';
import { refreshTokenOf, type SessionTokens } from '@/server/network/tokenSelectors';
import type { RequestState } from '@/base/store/signals';
import { persistor, store } from '@/base/store/handle';
import type { UserPreferences } from '@/base/store/slices/userPreferences';
import { restartApplication } from '@/platform/restart';

/** Who uses the application, in which market and language. */
const surroundings = (preferences?: UserPreferences) =>
  [preferences?.loggedInUser?.userId, preferences?.storedCountryCode, preferences?.storedLanguageCode].join();

/** The windows of a browser share one session: its tokens, its person, and its end. */
export const followOtherWindows = () =>
  persistor.onOutsideChange((path, stored) => {
    const state = store.getState();
    if (path === 'velmocore.getAccessToken') {
      const { data } = (stored ?? {}) as Partial<RequestState<SessionTokens>>;
      const isNewer = (data?.refresh_token ?? '') !== refreshTokenOf(state);
      if (isNewer) store.dispatch(GET_ACCESS_TOKEN_API.success(data));
    }
    // What this window shows was the former person's.
    if (
      path === 'userReducer' &&
      surroundings(stored as UserPreferences | undefined) !== surroundings(state.userReducer)
    )
      void restartApplication();
  });
