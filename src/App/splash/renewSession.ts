import { refreshTokens } from '@/App/network/refresh';
import { accessTokenOf, refreshTokenOf } from '@/App/network/tokenSelectors';
import { navigateToLoginPage } from '@/App/session/loginRoute';
import { logoutProcess, postLogoutDataReset } from '@/App/session/logout';
import { PATIENCE_MS, within } from '@/common/helpers/promises';
import { store } from '@/App/store/handle';
import { createEvent } from '@/common/analytics/events';
import { SENTRY_LOG } from '@/common/constants/crashReports';
import { GA_LOG_EVENT_HOME } from '@/common/analytics/names/homeEvents';

/** Renews the tokens of whoever is signed in. */
async function getRefreshToken(): Promise<'ready' | 'unanswered' | 'refused'> {
  const state = store.getState();
  const [refreshToken, expiredAccessToken] = [refreshTokenOf(state), accessTokenOf(state)];
  // The tokens were lost: nobody can go on with a name alone.
  if (!refreshToken) return expiredAccessToken ? 'ready' : 'refused';

  const { tokens, error, unanswered } = await refreshTokens({
    isRefreshTokenGrant: true,
    refreshToken,
    expiredAccessToken,
  });
  if (unanswered) return 'unanswered';
  if (tokens?.access_token) return 'ready';
  // What was sent, tokens included, stays out of the report.
  const { errorCode, data, traceId } = error ?? {};
  void createEvent(GA_LOG_EVENT_HOME.REFRESH_TOKEN_API_ERROR, {
    error: JSON.stringify({ errorCode, data, traceId }),
    err_type: 'api',
    screen_name: 'splash',
    page_type: 'splash page',
  });
  return 'refused';
}

/** Ends a session that the server no longer knows. However that goes, it leads to the sign-in. */
async function beginLogoutProcess() {
  const out = new Promise<void>(resolve => {
    const whenOut = { guestTokenSuccessCallback: resolve, guestTokenFailureCallback: () => resolve() };
    void logoutProcess({
      ...whenOut,
      sentryLogName: SENTRY_LOG.CLEAR_TOKEN_SPLASH,
      failureCallbackFunction: () => void postLogoutDataReset(whenOut),
    });
  });
  await within(PATIENCE_MS, out).catch(() => {});
  navigateToLoginPage();
}

/**
 * The session that an earlier run has left. "refused" means that the way leads to the sign-in, and does so even when the
 * refusal comes after everybody has stopped waiting for it.
 */
export async function renewSession() {
  const outcome = getRefreshToken();
  void outcome.then(async known => {
    if (known === 'refused') await beginLogoutProcess();
  });
  return within(PATIENCE_MS, outcome).catch(() => 'unanswered' as const);
}
