import { createEvent } from '@/common/analytics/events';
import { analyticsGlobalError } from '@/common/analytics/globalError';
import { errorType } from '@/common/constants/errors';
import { GA_LOG_EVENT_HOME } from '@/common/analytics/names/homeEvents';
import { getLocalizedText } from '@/common/texts/text';
import { store } from '@/App/store/handle';
import { focusedScreen } from '@/App/navigation/ref';
import { handleErrorMessage } from './errorTexts';
import type { RequestCommand } from './requests';
import type { ApiError } from './send';
import { SESSION_EXPIRED } from './tokenCheck';

type Logout = (onDone: () => void, error: ApiError) => void;

let forcedLogout: Logout | undefined;
let isLoggingOut = false;

/** What to do when a session has expired; the session floor says it at the start. */
export const onSessionExpired = (logout: Logout) => {
  forcedLogout = logout;
};

function expire(error: ApiError) {
  if (error.isForRefreshToken) {
    // The answer to a refused grant names its cause; what was sent with it, tokens included, stays out.
    const { errorCode, data, traceId } = (error.response ?? {}) as Partial<ApiError>;
    void createEvent(GA_LOG_EVENT_HOME.REFRESH_TOKEN_API_ERROR, {
      error: JSON.stringify({ errorCode, data, traceId }),
      err_type: 'api',
      ...focusedScreen(),
    });
  }
  if (isLoggingOut) return;
  isLoggingOut = true;
  forcedLogout?.(() => {
    isLoggingOut = false;
  }, error);
}

function report(error: ApiError) {
  const text = handleErrorMessage(error);
  analyticsGlobalError({
    error: text === getLocalizedText('Button.alertMsg') ? error?.apiErrorMessage : text,
    err_path: error?.reqURL,
    err_status: error?.errorCode,
    err_type: errorType[error?.errorCode] ?? errorType.default,
    ...focusedScreen(),
    trace_id: error?.traceId,
  });
}

/**
 * Sends a command and promises its answer. `send` is a creator bound to the store. The promise of a command that a
 * newer one of its kind ends never settles: what a person waits for is asked with `ask`.
 */
export function velmoBaseInterceptorForAPI<Params, Answer>(
  send: (command: RequestCommand<Params, Answer>) => unknown,
  options: RequestCommand<Params, Answer> = {},
): Promise<Answer> {
  const { onSuccess, onFailure } = options;
  return new Promise((resolve, reject) => {
    send({
      ...options,
      onSuccess(answer, extra) {
        onSuccess?.(answer, extra);
        resolve(answer);
      },
      onFailure(error) {
        try {
          if (error?.errorCode === SESSION_EXPIRED) expire(error);
          else onFailure?.(error);
          report(error);
        } finally {
          reject(error);
        }
      },
    });
  });
}

/** The answer will not come: a newer command, or another patient, has taken this one's place. */
const DROPPED = 'dropped';
export const isDropped = (error: unknown) => (error as ApiError | undefined)?.errorCode === DROPPED;

/** Asks the server: like the wrapper, with a promise that always settles. */
export const ask = <Params, Answer>(
  creator: (command?: RequestCommand<Params, Answer>) => unknown,
  command: RequestCommand<Params, Answer> = {},
) =>
  new Promise<Answer>((resolve, reject) => {
    const onDropped = () => reject({ errorCode: DROPPED });
    const send = (sent: RequestCommand<Params, Answer>) => store.dispatch(creator(sent));
    velmoBaseInterceptorForAPI(send, { ...command, onDropped }).then(resolve, reject);
  });
