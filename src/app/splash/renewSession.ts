import { acrossSessions, SHORT_TIMEOUT_MS } from '@/base/helpers/promises';
import { store } from '@/base/store/store';
import { isAfterRestart } from '@/platform/restart';
import { refreshTokens } from '@/server/network/refresh';
import { expireSession } from '@/server/network/sessionExpiry';
import { accessTokenOf, refreshTokenOf } from '@/server/network/tokenSelectors';
import { isValidToken } from '@/server/session/guestToken';

async function renewTokens(): Promise<'ready' | 'unanswered' | 'refused'> {
  const state = store.getState();
  const [refreshToken, accessToken] = [refreshTokenOf(state), accessTokenOf(state)];
  // The tokens were valid a moment ago. If the app were closed while it renews them, it would lose the new ones, and
  // the session with them.
  if (isAfterRestart() && isValidToken(accessToken)) return 'ready';
  if (!refreshToken) {
    if (accessToken) return 'ready';
    // The store contains a signed-in user, but no tokens.
    expireSession();
    return 'refused';
  }
  const { tokens, unanswered } = await refreshTokens({
    isRefreshTokenGrant: true,
    refreshToken,
    expiredAccessToken: accessToken,
  });
  if (tokens) return 'ready';
  return unanswered ? 'unanswered' : 'refused';
}

/** Renews the session of the last run. "refused" means that it has ended: the sign-in opens by itself. */
export const renewSession = () =>
  acrossSessions.withTimeout(SHORT_TIMEOUT_MS, renewTokens()).catch(() => 'unanswered' as const);
