import { createEvent } from '@/base/analytics/events';
import { GA_LOG_EVENT_HOME } from '@/base/analytics/names/homeEvents';
import { focusedScreen } from '@/base/navigation/ref';
import type { ApiError } from './send';

type Logout = (onDone: () => void, cause: Partial<ApiError>) => void;

let forcedLogout: Logout | undefined;
let isLoggingOut = false;

/**
 * Registers the function that signs the user out after an expiry. It is part of a later layer, and set at the start.
 */
export const onSessionExpired = (logout: Logout) => {
  forcedLogout = logout;
};

/**
 * Ends the session, because the server no longer accepts it. If several requests notice this, the session ends once.
 */
export function expireSession(cause: Partial<ApiError> = {}) {
  // The report leaves out the request, which contains tokens.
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
