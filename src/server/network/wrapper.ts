import { analyticsGlobalError } from '@/base/analytics/globalError';
import { ERROR_ANALYTICS, errorType } from '@/base/constants/errors';
import { bindToSession } from '@/base/helpers/sessionBound';
import { getLocalizedText } from '@/base/texts/text';
import { store } from '@/base/store/handle';
import { focusedScreen } from '@/base/navigation/ref';
import { handleErrorMessage } from '@/base/helpers/errors';
import type { Creator, RequestCommand } from './requestRow';
import { DROPPED, type ApiError } from './send';
import { isSessionOver } from './tokenCheck';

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
 * newer one of its kind ends never settles: what a person waits for is asked with `sendRequest`.
 */
export function velmoBaseInterceptorForAPI<Given, Needs extends object = object>(
  send: (command: RequestCommand<Needs, Given>) => unknown,
  options: RequestCommand<Needs, Given> = {} as Needs,
): Promise<Given> {
  const { onSuccess, onFailure } = options;
  return new Promise((resolve, reject) => {
    send({
      ...options,
      onSuccess(given: Given, answer?: unknown) {
        onSuccess?.(given, answer);
        resolve(given);
      },
      onFailure(error: ApiError) {
        try {
          // An expired session ends by itself, whatever its requests were for.
          if (!isSessionOver(error)) onFailure?.(error);
          report(error);
        } finally {
          reject(error);
        }
      },
    });
  });
}

export const isDropped = (error: unknown) => (error as ApiError | undefined)?.errorCode === DROPPED;

/**
 * Asks the server, and promises what the row picks or gives of the answer. As long as the session lasts the promise settles: a
 * newer command of the kind doesn't end this one, and with `patience` it fails when it takes too long. With the session
 * it ends, and whatever waits for it.
 */
export const sendRequest = <Needs, Given>(
  creator: Creator<Needs, Given>,
  ...[command]: Parameters<Creator<Needs, Given>>
) =>
  bindToSession(
    new Promise<Given>((resolve, reject) => {
      const onDropped = () => reject({ errorCode: DROPPED });
      const send = (sent: object) => store.dispatch((creator as Creator)(sent));
      velmoBaseInterceptorForAPI<Given>(send, { ...command, onDropped, isFromSendRequest: true }).then(
        resolve,
        reject,
      );
      const unanswered = { errorCode: ERROR_ANALYTICS.NETWORK_ERR, data: {} };
      if (command?.timeoutMs) setTimeout(reject, command.timeoutMs, unanswered);
    }),
  );

interface Mock<Answer> {
  response?: Answer;
  error?: unknown;
  apiWaitTime?: number;
}

/** @public Calls back as a request does, for a page whose service isn't there yet. */
export function mockAPIHandler<Answer>(
  isSuccess = true,
  { response, error, apiWaitTime = 0 }: Mock<Answer> = { apiWaitTime: 2000 },
  onSuccess?: (answer?: Answer) => void,
  onFailure?: (error: unknown) => void,
) {
  setTimeout(() => (isSuccess ? onSuccess?.(response) : onFailure?.(error)), apiWaitTime);
}
