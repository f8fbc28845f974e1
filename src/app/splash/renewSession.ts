import { refreshTokens } from '@/server/network/refresh';
import { expireSession } from '@/server/network/sessionExpiry';
import { accessTokenOf, refreshTokenOf } from '@/server/network/tokenSelectors';
import { isValidToken } from '@/server/session/guestToken';
import { acrossSessions, SHORT_TIMEOUT_MS } from '@/base/helpers/promises';
import { store } from '@/base/store/handle';
import { isAfterRestart } from '@/platform/restart';

async function renewTokens(): Promise<'ready' | 'unanswered' | 'refused'> {
  const state = store.getState();
  const [refreshToken, accessToken] = [refreshTokenOf(state), accessTokenOf(state)];
  // The tokens worked a moment ago. If the application were closed while they are renewed, the new ones would be lost,
  // and the session with them.
  if (isAfterRestart() && isValidToken(accessToken)) return 'ready';
  if (!refreshToken) {
    if (accessToken) return 'ready';
    // The name of a signed-in person is there, but no tokens.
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

/** The session that an earlier run has left. "refused" means that it has ended, which leads to the sign-in by itself. */
export const renewSession = () =>
  acrossSessions.withTimeout(SHORT_TIMEOUT_MS, renewTokens()).catch(() => 'unanswered' as const);
