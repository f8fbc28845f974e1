import { createEvent } from '@/base/analytics/events';
import { GA_LOG_EVENT_HOME } from '@/base/analytics/names/homeEvents';
import { focusedScreen } from '@/base/navigation/ref';
import type { ApiError } from './send';

type Logout = (onDone: () => void, cause: Partial<ApiError>) => void;

let forcedLogout: Logout | undefined;
let isLoggingOut = false;

/** Says what happens when a session has expired. That lies on a higher floor, which registers it at the start. */
export const onSessionExpired = (logout: Logout) => {
  forcedLogout = logout;
};

/** The server no longer knows the session. Several requests may find that out: it ends once. */
export function expireSession(cause: Partial<ApiError> = {}) {
  // What was sent, tokens included, stays out of the report.
  const { errorCode, data, traceId } = cause;
  void createEvent(GA_LOG_EVENT_HOME.REFRESH_TOKEN_API_ERROR, {
    error: JSON.stringify({ errorCode, data, traceId }),
    err_type: 'api',
    ...focusedScreen(),
  });
  if (isLoggingOut) return;
  isLoggingOut = true;
  forcedLogout?.(() => {
    isLoggingOut = false;
  }, cause);
}
