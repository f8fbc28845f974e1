import { analyticsGlobalError } from '@/base/analytics/globalError';
import { ERROR_ANALYTICS, errorType } from '@/base/constants/errors';
import { handleErrorMessage } from '@/base/helpers/errors';
import { bindToSession } from '@/base/helpers/sessionBound';
import { focusedScreen } from '@/base/navigation/ref';
import { store } from '@/base/store/store';
import { getLocalizedText } from '@/base/texts/text';
import type { CommandCreator, RequestCommand } from './requestRow';
import { DROPPED, type ApiError } from './send';
import { isSessionExpiredError } from './tokenCheck';

function reportError(error: ApiError) {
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
 * Sends a command and returns a promise of its answer. `send` dispatches the command. If a newer command of the same
 * kind replaces this one, the promise never settles: use `sendRequest` where the user waits for the answer.
 */
export function velmoBaseInterceptorForAPI<Result, Fields extends object = object>(
  send: (command: RequestCommand<Fields, Result>) => unknown,
  options: RequestCommand<Fields, Result> = {} as Fields,
): Promise<Result> {
  const { onSuccess, onFailure } = options;
  return new Promise((resolve, reject) => {
    send({
      ...options,
      onSuccess(result: Result, answer?: unknown) {
        onSuccess?.(result, answer);
        resolve(result);
      },
      onFailure(error: ApiError) {
        try {
          // An expired session ends by itself, whatever its requests were for.
          if (!isSessionExpiredError(error)) onFailure?.(error);
          reportError(error);
        } finally {
          reject(error);
        }
      },
    });
  });
}

export const isDropped = (error: unknown) => (error as ApiError | undefined)?.errorCode === DROPPED;

/**
 * Sends a request, and resolves with the part of the answer that its row selects. While the session lasts, the promise
 * always settles: a newer command of the same kind doesn't replace this one, and with `timeoutMs` the promise rejects
 * when the answer takes too long. When the session ends, the promise never settles, so that its callers stop, too.
 */
export const sendRequest = <Fields, Result>(
  creator: CommandCreator<Fields, Result>,
  ...[command]: Parameters<CommandCreator<Fields, Result>>
) =>
  bindToSession(
    new Promise<Result>((resolve, reject) => {
      const onDropped = () => reject({ errorCode: DROPPED });
      const send = (commandFields: object) => store.dispatch((creator as CommandCreator)(commandFields));
      velmoBaseInterceptorForAPI<Result>(send, { ...command, onDropped, isFromSendRequest: true }).then(
        resolve,
        reject,
      );
      const noAnswerError = { errorCode: ERROR_ANALYTICS.NETWORK_ERR, data: {} };
      if (command?.timeoutMs) setTimeout(reject, command.timeoutMs, noAnswerError);
    }),
  );

interface Mock<Answer> {
  response?: Answer;
  error?: unknown;
  apiWaitTime?: number;
}

/** @public Calls back as a request does, for a page whose service doesn't exist yet. */
export function mockAPIHandler<Answer>(
  isSuccess = true,
  { response, error, apiWaitTime = 0 }: Mock<Answer> = { apiWaitTime: 2000 },
  onSuccess?: (answer?: Answer) => void,
  onFailure?: (error: unknown) => void,
) {
  setTimeout(() => (isSuccess ? onSuccess?.(response) : onFailure?.(error)), apiWaitTime);
}
