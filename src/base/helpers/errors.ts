import type { Extension } from 'fhir/r4';
import { preventLineBreaks } from '@/base/texts/preventLineBreaks';
import { getLocalizedText, currentLanguage } from '@/base/texts/text';
import { isRecord } from './json';

interface Coding {
  code?: string;
  display?: string;
}
export interface Issue {
  details?: { coding?: (Coding | null)[] | null; text?: string } | null;
  diagnostics?: string;
  extension?: (Extension | null)[] | null;
}

/**
 * The error formats of all services. The body can also be something else, such as the sign-in page of a hotel's
 * network, so check that a list is a list before reading it.
 */
export interface ErrorBody {
  issue?: (Issue | null)[];
  /** Sent by the cart of care at home. */
  code?: string | number;
  message?: string;
  messages?: string[];
  errors?: { error_code?: string; display_message?: string; message?: string }[];
  error_description?: string;
  response?: { error?: string };
  /** Web frameworks add it when they describe a crash of the service. */
  timestamp?: string | number;
}

/** A failed request. Callers may also pass a caught exception, or nothing. */
export type Failure = { errorCode?: number | string; data?: ErrorBody | null } | null | undefined;

export interface ErrorRecord {
  errorCode?: number | string;
  /** The error's code as a text; "" if it has none. */
  title: string;
  message?: string;
  diagnostics?: string;
  supportNumber?: string;
}

const getDefaultText = () => getLocalizedText('Button.alertMsg');

/** A text from a service: either a string, or a record with a text for each language. */
export function readServiceText(message: unknown): string | undefined {
  const text = isRecord(message) ? message[currentLanguage()] : message;
  return typeof text === 'string' && text ? text : undefined;
}

/** The reason of a failure. If there is no text in the user's language, the English one is used. */
export const readReason = (message: unknown) =>
  readServiceText(message) ?? (isRecord(message) ? readServiceText(message.en) : undefined);

/** Like `readReason`, but with a general error text if the service's message has no readable text. */
export const readReasonOrDefault = (message: unknown) =>
  message === undefined || message === null || message === ''
    ? undefined
    : preventLineBreaks(readReason(message)) || getDefaultText();

const asList = <Item>(value: readonly Item[] | null | undefined) => (Array.isArray(value) ? value : []);

/** The first issue of an error body with its first coding. Further issues and codings are ignored. */
export function getFirstIssue(error: Failure) {
  const issues = asList(error?.data?.issue);
  if (!issues.length) return undefined;
  const issue = issues[0] ?? {};
  const codings = asList(issue.details?.coding);
  const coding = codings.length ? (codings[0] ?? {}) : undefined;
  const text =
    readReasonOrDefault(coding ? coding.display : issue.diagnostics) ??
    readReasonOrDefault(issue.details?.text);
  return { issue, coding, text };
}

/**
 * The text of a failed request for the user. It is undefined for an issue without a text. With `messageOnly`, only the
 * field `message` is read, and not the lists of texts that some services send.
 */
export function handleErrorMessage(error: Failure, { messageOnly = false } = {}): string | undefined {
  const issue = getFirstIssue(error);
  if (issue) return issue.text;
  const { messages, message, error_description, errors } = error?.data ?? {};
  if (messageOnly) return readReasonOrDefault(message) ?? getDefaultText();
  return (
    asList(messages).map(readReasonOrDefault).join(',') ||
    // The login service uses `error_description`.
    [message, error_description, asList(errors)[0]?.message].map(readReasonOrDefault).find(Boolean) ||
    getDefaultText()
  );
}

/** Whether a proxy, or the framework of a service that has crashed, wrote the body. */
function isCrashReport(error: Failure) {
  const status = Number(error?.errorCode);
  return status === 502 || status === 504 || (status >= 500 && status < 600 && !!error?.data?.timestamp);
}

/**
 * The reason why a service has refused a request, in any of the services' formats; undefined without a reason. Texts
 * that are written for developers are ignored.
 */
export function getRefusalText(error: Failure): string | undefined {
  if (isCrashReport(error)) return undefined;
  const issue = getFirstIssue(error);
  if (issue) return issue.text;
  const { message, messages, errors, response } = error?.data ?? {};
  const allReasons = asList(messages).map(readReasonOrDefault).filter(Boolean);
  if (allReasons.length) return allReasons.join('\n');
  const [first] = asList(errors);
  // The login service's `error_description` is left out here, since it is written for developers.
  return [first?.display_message, message, first?.message, response?.error]
    .map(readReasonOrDefault)
    .find(Boolean);
}

type GetExtraFields = (issue: Issue) => Partial<ErrorRecord>;

const createRecordReader =
  (getExtraFields: GetExtraFields) =>
  (error: Failure): ErrorRecord[] => {
    const first = getFirstIssue(error);
    if (!first) return [];
    const { issue, coding, text } = first;
    const record = { errorCode: error!.errorCode, title: coding?.code ?? '', message: text };
    return [coding ? { ...record, ...getExtraFields(issue) } : record];
  };

/** @public */
export const handleErrorMessageAndGetData = createRecordReader(() => ({}));

/** @public */
export const handleErrorMessageAndGetDataForMultipleBooking = createRecordReader(issue => ({
  diagnostics: issue.diagnostics,
}));

export const handleErrorMessageAndGetSupportNumber = createRecordReader(issue => ({
  supportNumber:
    asList(issue.extension).find(extension => extension?.url === 'Support_Number')?.valueString ?? '',
}));

/**
 * Whether the service itself has answered. Without an answer, the user has already seen an error when the request
 * failed.
 */
export const isNotGenericAPIResponse = (error: Failure) => Object.keys(error?.data ?? {}).length > 0;
