import type { Extension } from 'fhir/r4';
import { getLocalizedText, currentLanguage } from '@/base/texts/text';
import { isRecord } from './json';

interface Coding {
  code?: string;
  display?: string;
}
export interface Issue {
  details?: { coding?: (Coding | null)[] | null } | null;
  diagnostics?: string;
  extension?: (Extension | null)[] | null;
}

/**
 * What services say of a failure, each in its own way. Anything may stand in its place, such as the page of a hotel's
 * network, so check that a list is one before reading it.
 */
export interface ErrorBody {
  issue?: (Issue | null)[];
  /** Of the care at home's cart. */
  code?: string | number;
  message?: string;
  messages?: string[];
  errors?: { error_code?: string; display_message?: string; message?: string }[];
  error_description?: string;
  response?: { error?: string };
}

/** What is read of a failed request. Anything may be handed over, also a caught exception or nothing. */
export type Failure = { errorCode?: number | string; data?: ErrorBody | null } | null | undefined;

export interface ErrorRecord {
  errorCode?: number | string;
  /** The machine's name of the error, "" when it has none. */
  title: string;
  message?: string;
  diagnostics?: string;
  supportNumber?: string;
}

const fallback = () => getLocalizedText('Button.alertMsg');

/** The words in what a service says: a text, or one for each language. */
export function readServiceText(said: unknown): string | undefined {
  const text = isRecord(said) ? said[currentLanguage()] : said;
  return typeof text === 'string' && text ? text : undefined;
}

/** Why something has failed. A reason in English alone says more than none. */
export const readReason = (said: unknown) =>
  readServiceText(said) ?? (isRecord(said) ? readServiceText(said.en) : undefined);

/** The same for a failure, which is told even where its service says something that nobody can read. */
export const readReasonOrDefault = (said: unknown) =>
  said === undefined || said === null || said === '' ? undefined : (readReason(said) ?? fallback());

const listed = <Item>(value: readonly Item[] | null | undefined) => (Array.isArray(value) ? value : []);

/** The first issue of the service's error body and its first coding; the later ones are never read. */
export function firstIssue(error: Failure) {
  const issues = listed(error?.data?.issue);
  if (!issues.length) return undefined;
  const issue = issues[0] ?? {};
  const codings = listed(issue.details?.coding);
  const coding = codings.length ? (codings[0] ?? {}) : undefined;
  const text = readReasonOrDefault(coding ? coding.display : issue.diagnostics);
  return { issue, coding, text };
}

/**
 * The text for the user of a failed request. An issue without a text gives none. With `messageOnly` the lists of
 * texts that some services send beside `message` are left out.
 */
export function handleErrorMessage(error: Failure, { messageOnly = false } = {}): string | undefined {
  const issue = firstIssue(error);
  if (issue) return issue.text;
  const { messages, message, error_description, errors } = error?.data ?? {};
  if (messageOnly) return readReasonOrDefault(message) ?? fallback();
  return (
    listed(messages).map(readReasonOrDefault).join(',') ||
    // The last but one is as the login service writes it.
    [message, error_description, listed(errors)[0]?.message].map(readReasonOrDefault).find(Boolean) ||
    fallback()
  );
}

/**
 * Why a service has refused, in whichever of its forms it says so; undefined without a word. What is written for developers
 * nobody reads in a message.
 */
export function refusalText(error: Failure): string | undefined {
  const issue = firstIssue(error);
  if (issue) return issue.text;
  const { message, messages, errors, response } = error?.data ?? {};
  const all = listed(messages).map(readReasonOrDefault).filter(Boolean);
  if (all.length) return all.join('\n');
  const [first] = listed(errors);
  // What the login service writes beside its text for patients is for developers.
  return [first?.display_message, message, first?.message, response?.error]
    .map(readReasonOrDefault)
    .find(Boolean);
}

type Further = (issue: Issue) => Partial<ErrorRecord>;

const recordHelper =
  (further: Further) =>
  (error: Failure): ErrorRecord[] => {
    const first = firstIssue(error);
    if (!first) return [];
    const { issue, coding, text } = first;
    const record = { errorCode: error!.errorCode, title: coding?.code ?? '', message: text };
    return [coding ? { ...record, ...further(issue) } : record];
  };

/** @public */
export const handleErrorMessageAndGetData = recordHelper(() => ({}));

/** @public */
export const handleErrorMessageAndGetDataForMultipleBooking = recordHelper(issue => ({
  diagnostics: issue.diagnostics,
}));

export const handleErrorMessageAndGetSupportNumber = recordHelper(issue => ({
  supportNumber:
    listed(issue.extension).find(extension => extension?.url === 'Support_Number')?.valueString ?? '',
}));

/**
 * Whether the service itself has answered. Without an answer, the person has been told already when the request failed.
 */
export const isNotGenericAPIResponse = (error: Failure) => Object.keys(error?.data ?? {}).length > 0;
