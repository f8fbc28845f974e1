import { ERROR_ANALYTICS } from '@/base/constants/errors';
import type { ErrorBody } from '@/base/helpers/errors';
import { isEmpty, readJSON } from '@/base/helpers/json';
import { currentLanguage } from '@/base/texts/text';
import { generateTraceId } from './address';
import { cacheAnswer, cachedAnswer, cacheKeyOf } from './keptAnswers';
import { enhanceWithGuestToken, enhanceWithToken as withAccessToken, type RequestOptions } from './options';
import { refusalIn } from './refusals';
import { transfer, type Reply } from './transfer';

/** The credential of a request: the access token, else the guest token, else none. */
export interface TokenRecord {
  token: string;
  isAccessTokenAvailable: boolean;
}

export interface FetchRequest {
  apiEndPoint: string;
  options: RequestOptions;
  formData?: FormData;
  /** May be answered by what the same read has brought a few minutes ago, if that was everyone's. */
  enableCache?: boolean;
  /** The answer is the same for everybody, though a credential goes with the request. */
  isForEveryone?: boolean;
  /** After this time the request counts as not answered. */
  timeoutMs?: number;
}

/** What every failed request is rejected with. */
export interface ApiError {
  /** The HTTP status, `ERROR_ANALYTICS.NETWORK_ERR` when no answer came, or 61398 for an expired session. */
  errorCode: number | string;
  data: ErrorBody;
  apiErrorMessage: string;
  errorMessage: string;
  reqURL: string;
  traceId: string;
  isForRefreshToken?: boolean;
  /** A network on the way, as that of a hotel, has put a page of its own in place of the answer. */
  isPage?: boolean;
  /** The refusal stood in an answer that was a success as such. */
  isInAnswer?: true;
  response?: unknown;
}

/** The server is slow, or busy. */
const PASSING = [408, 429];

/** A file is refused by whoever is on the way to the server: another try brings nothing else. */
export const TOO_LARGE = 413;

/** The answer is no longer for the patient in use. */
export const DROPPED = 'dropped';

/**
 * No answer, one that nobody has read, or one that the server wasn't able to give, says nothing about what was asked for. A
 * refusal does.
 */
export function isTransientError({ errorCode, isPage }: Partial<ApiError> = {}) {
  const status = Number(errorCode);
  if (status === TOO_LARGE) return false;
  const isFailing = PASSING.includes(status) || (status >= 500 && status < 600);
  const isUnheard = errorCode === ERROR_ANALYTICS.NETWORK_ERR || errorCode === DROPPED;
  return isUnheard || isFailing || !!isPage;
}

/** For an answer without what was asked for: it may have been done all the same. */
export const NO_ANSWER_ERROR = { errorCode: ERROR_ANALYTICS.NETWORK_ERR, data: {} };

const TIMEOUT_MS = 60_000;
/** Large files over a slow network. */
export const UPLOAD_MS = 5 * 60_000;

/** A new options record that carries the credential. Without one the header is left out. */
export const enhanceWithToken = ({ token, isAccessTokenAvailable }: TokenRecord) =>
  isAccessTokenAvailable ? withAccessToken({}, token) : enhanceWithGuestToken({}, token);

/** Services write JSON, or nothing. */
const isPage = ({ text }: Reply) => /^\s*</.test(text);

function bodyOf({ ok, text }: Reply) {
  try {
    return text ? readJSON(text) : {};
  } catch (error) {
    // What can't be read is no success.
    if (ok) throw error;
    return {};
  }
}

/** Some services say in a number of their own that they have refused, though the answer as such is a success. */
function statusIn({ status }: { status?: unknown }) {
  return typeof status === 'number' ? status : undefined;
}

/** The one road of every server request. Resolves with the answer and its status, the HTTP one if it has none. */
export async function sendApiRequest<Answer = unknown>(
  request: FetchRequest,
): Promise<Answer & { status: number }> {
  const { apiEndPoint, options, formData, enableCache, timeoutMs = TIMEOUT_MS } = request;
  const place = enableCache ? cacheKeyOf(apiEndPoint, options, request.isForEveryone) : undefined;
  const kept = place && cachedAnswer(place);
  if (kept) return kept;

  const { method = 'GET' } = options;
  const traceId = generateTraceId();
  const failure = (errorCode: ApiError['errorCode'], message: string, data: ErrorBody): ApiError => ({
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
  const sent = multipart || (hasBody ? JSON.stringify(options.body) : undefined);

  let reply: Reply;
  let body: object;
  try {
    reply = await transfer(apiEndPoint, { method, headers, body: sent }, timeoutMs);
    body = bodyOf(reply) ?? {};
  } catch {
    throw failure(ERROR_ANALYTICS.NETWORK_ERR, 'No answer', {});
  }
  if (!reply.ok) throw { ...failure(reply.status, `Status ${reply.status}`, body), isPage: isPage(reply) };
  // Who gets nothing can ask again at once.
  const isWorthKeeping = !!place && !isEmpty(body) && !refusalIn(body);
  const answer = Object.assign(body as Answer & object, { status: statusIn(body) ?? reply.status });
  if (isWorthKeeping) cacheAnswer(place, answer);
  return answer;
}

const sender =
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

/** The usual requests: address, credential (none for public files), body, further headers. */
export const get = sender('GET');
export const post = sender('POST');
export const put = sender('PUT');
export const remove = sender('DELETE');

/** Content for everyone, such as pages and slides, isn't read again within minutes. Most of it needs no credential. */
export const getContent = <Answer = unknown>(apiEndPoint: string, token?: TokenRecord) =>
  sendApiRequest<Answer>({
    apiEndPoint,
    options: { ...(token && enhanceWithToken(token)), method: 'GET' },
    enableCache: true,
    isForEveryone: true,
  });
