import type { RequestState } from '@/base/store/signals';
import type { UserPreferences } from '@/base/store/slices/userPreferences';
import { persistor, store } from '@/base/store/store';
import { restartApplication } from '@/platform/restart';
import { GET_ACCESS_TOKEN_API } from '@/server/network/refresh';
import { refreshTokenOf, type SessionTokens } from '@/server/network/tokenSelectors';

/** The user, the market and the language as one text, to compare them. */
const getUserAndMarket = (preferences?: UserPreferences) =>
  [preferences?.loggedInUser?.userId, preferences?.storedCountryCode, preferences?.storedLanguageCode].join();

/** Keeps the windows of a browser in sync: they share one session with its tokens, its user, and its end. */
export const syncWithOtherWindows = () =>
  persistor.onOtherWindowChange((path, stored) => {
    const state = store.getState();
    if (path === 'velmocore.getAccessToken') {
      const { data } = (stored ?? {}) as Partial<RequestState<SessionTokens>>;
      const isNewer = (data?.refresh_token ?? '') !== refreshTokenOf(state);
      if (isNewer) store.dispatch(GET_ACCESS_TOKEN_API.success(data));
    }
    // This window still shows the previous user's data, so it starts again.
    if (
      path === 'userReducer' &&
      getUserAndMarket(stored as UserPreferences | undefined) !== getUserAndMarket(state.userReducer)
    )
      void restartApplication();
  });
