import { ERROR_ANALYTICS } from '@/base/constants/errors';
import type { ErrorBody } from '@/base/helpers/errors';
import { isEmpty, parseJSONOrThrow } from '@/base/helpers/json';
import { currentLanguage } from '@/base/texts/text';
import { cacheAnswer, cachedAnswer, getCacheKey } from './answerCache';
import { enhanceWithGuestToken, enhanceWithToken as withAccessToken, type RequestOptions } from './options';
import { refusalIn } from './refusals';
import { transfer, type Reply } from './transfer';
import { generateTraceId } from './url';

/** The credential of a request: the access token, else the guest token, else none. */
export interface TokenRecord {
  token: string;
  isAccessTokenAvailable: boolean;
}

export interface FetchRequest {
  apiEndPoint: string;
  options: RequestOptions;
  formData?: FormData;
  /** The answer may come from the cache, if the same request was answered a few minutes ago and isn't personal. */
  enableCache?: boolean;
  /** The answer is the same for everybody, although the request has a credential. */
  isForEveryone?: boolean;
  /** After this time the request fails as if no answer had arrived. */
  timeoutMs?: number;
}

/** Every failed request is rejected with this error. */
export interface ApiError {
  /** The HTTP status, `ERROR_ANALYTICS.NETWORK_ERR` if no answer arrived, or 61398 for an expired session. */
  errorCode: number | string;
  data: ErrorBody;
  apiErrorMessage: string;
  errorMessage: string;
  reqURL: string;
  traceId: string;
  isForRefreshToken?: boolean;
  /** A network on the way, such as that of a hotel, has sent its own page instead of the answer. */
  isPage?: boolean;
  /** The refusal was part of a successful answer. */
  isInAnswer?: true;
  response?: unknown;
}

/** These statuses mean that the server is slow or busy. */
const TEMPORARY_STATUSES = [408, 429];

/** The file is too large for the server, or for a proxy on the way: a retry doesn't help. */
export const TOO_LARGE = 413;

/** The answer was dropped: the user, the patient, the market or the current screen has changed meanwhile. */
export const DROPPED = 'dropped';

/**
 * Whether the error says nothing about the order or change itself: no answer arrived, the answer was dropped, or the
 * server failed. The server may have carried out the request anyway. A refusal is a decision, so it isn't transient.
 */
export function isTransientError({ errorCode, isPage }: Partial<ApiError> = {}) {
  const status = Number(errorCode);
  if (status === TOO_LARGE) return false;
  const isServerError = TEMPORARY_STATUSES.includes(status) || (status >= 500 && status < 600);
  const isUnanswered = errorCode === ERROR_ANALYTICS.NETWORK_ERR || errorCode === DROPPED;
  return isUnanswered || isServerError || !!isPage;
}

/** The error for an answer that lacks the requested data: the server may have carried out the request anyway. */
export const NO_ANSWER_ERROR = { errorCode: ERROR_ANALYTICS.NETWORK_ERR, data: {} };

const TIMEOUT_MS = 60_000;
/** Large files over a slow network. */
export const UPLOAD_MS = 5 * 60_000;

/** Returns request options with the credential. Without a token there is no header. */
export const enhanceWithToken = ({ token, isAccessTokenAvailable }: TokenRecord) =>
  isAccessTokenAvailable ? withAccessToken({}, token) : enhanceWithGuestToken({}, token);

/** Services send JSON or an empty answer, so HTML comes from somewhere else. */
const isHTML = ({ text }: Reply) => /^\s*</.test(text);

function parseBody({ ok, text }: Reply) {
  try {
    return text ? parseJSONOrThrow(text) : {};
  } catch (error) {
    // An unreadable answer counts as a failure.
    if (ok) throw error;
    return {};
  }
}

/** Some services refuse with a status of their own inside a successful answer. */
function statusIn({ status }: { status?: unknown }) {
  return typeof status === 'number' ? status : undefined;
}

/**
 * Every server request goes through this function. Resolves with the answer. Its `status` is the service's own, if the
 * answer contains a number there, or else the HTTP status. The HTTP status also replaces a text in this field.
 */
export async function sendApiRequest<Answer = unknown>(
  request: FetchRequest,
): Promise<Answer & { status: number }> {
  const { apiEndPoint, options, formData, enableCache, timeoutMs = TIMEOUT_MS } = request;
  const cacheKey = enableCache ? getCacheKey(apiEndPoint, options, request.isForEveryone) : undefined;
  const cachedResponse = cacheKey && cachedAnswer(cacheKey);
  if (cachedResponse) return cachedResponse;

  const { method = 'GET' } = options;
  const traceId = generateTraceId();
  const createError = (errorCode: ApiError['errorCode'], message: string, data: ErrorBody): ApiError => ({
    errorCode,
    data,
    apiErrorMessage: message,
    errorMessage: message,
    reqURL: apiEndPoint,
    traceId,
  });

  const multipart = options.isMultipartRequest && formData;
  const hasBody = options.body !== undefined && method !== 'GET';
  const headers: Record<string, string> = {
    Accept: 'application/json',
    'Accept-Language': currentLanguage(),
    'x-trace-id': traceId,
    ...options.headers,
  };
  if (hasBody && !multipart) headers['Content-Type'] ??= 'application/json';
  const requestBody = multipart || (hasBody ? JSON.stringify(options.body) : undefined);

  let reply: Reply;
  let body: object;
  try {
    reply = await transfer(apiEndPoint, { method, headers, body: requestBody }, timeoutMs);
    body = parseBody(reply) ?? {};
  } catch {
    throw createError(ERROR_ANALYTICS.NETWORK_ERR, 'No answer', {});
  }
  if (!reply.ok)
    throw { ...createError(reply.status, `Status ${reply.status}`, body), isPage: isHTML(reply) };
  // Don't cache empty answers or refusals, so that a retry reaches the server.
  const isCacheable = !!cacheKey && !isEmpty(body) && !refusalIn(body);
  const answer = Object.assign(body as Answer & object, { status: statusIn(body) ?? reply.status });
  if (isCacheable) cacheAnswer(cacheKey, answer);
  return answer;
}

const createSender =
  (method: string) =>
  <Answer = unknown>(
    apiEndPoint: string,
    token?: TokenRecord | null,
    body?: unknown,
    headers?: Record<string, string>,
  ) => {
    const options = token ? enhanceWithToken(token) : {};
    return sendApiRequest<Answer>({
      apiEndPoint,
      options: { ...options, method, headers: { ...options.headers, ...headers }, body },
    });
  };

/** The usual requests: URL, credential (none for public files), body, further headers. */
export const get = createSender('GET');
export const post = createSender('POST');
export const put = createSender('PUT');
export const remove = createSender('DELETE');

/** Reads content that is the same for everyone, such as pages and slides, and caches it for a few minutes. */
export const getContent = <Answer = unknown>(apiEndPoint: string, token?: TokenRecord) =>
  sendApiRequest<Answer>({
    apiEndPoint,
    options: { ...(token && enhanceWithToken(token)), method: 'GET' },
    enableCache: true,
    isForEveryone: true,
  });
