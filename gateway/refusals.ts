/** A text in both languages of the app. */
export interface LocalizedText {
  en: string;
  ar: string;
}

type Translate = (text: LocalizedText) => string;

/** A service throws this error to refuse a request. */
export class Refusal extends Error {
  status: number;
  body: (translate: Translate) => unknown;

  constructor(status: number, body: (translate: Translate) => unknown) {
    super(`Refused with ${status}`);
    this.status = status;
    this.body = body;
  }
}

export const refuse = (status: number, text: LocalizedText) =>
  new Refusal(status, translate => ({ message: translate(text) }));

/** For a request whose body doesn't have the structure that the service expects. */
export const unreadable = () =>
  refuse(400, { en: 'We can’t read this request.', ar: 'تعذّرت قراءة هذا الطلب.' });

/** For a request without some of the required fields. */
export const incomplete = (names: string[]) =>
  refuse(400, {
    en: `Something is missing: ${names.join(', ')}.`,
    ar: `بعض البيانات ناقصة: ${names.join('، ')}.`,
  });

/** Checks that a value from a request is a list of records. A missing value counts as an empty list. */
export function toRecordList(value: unknown): Record<string, unknown>[] {
  const isList = Array.isArray(value) && value.every(entry => typeof entry === 'object' && entry !== null);
  if (value !== undefined && !isList) throw unreadable();
  return (value ?? []) as Record<string, unknown>[];
}

export const notYours = () => refuse(403, { en: 'This is not your profile.', ar: 'هذا الملف لا يخصك.' });

/** Refuses a request in the error format of the login service. */
export const refuseLogin = (text: LocalizedText, code = 'AUTH-USR-0001', status = 400) =>
  new Refusal(status, translate => ({ errors: [{ error_code: code, display_message: translate(text) }] }));

/**
 * Refuses a request in the error format of the patient service: first the message for the user, then the code with the
 * details that screens need. Without a message, the text of the code is shown.
 */
export const refusePatient = (
  code: string,
  display: LocalizedText | string,
  message?: { title: LocalizedText; text: LocalizedText },
) =>
  new Refusal(400, translate => {
    const issue = (coding: { code: string; display: string }) => ({ details: { coding: [coding] } });
    const issueWithCode = issue({
      code,
      display: typeof display === 'string' ? display : translate(display),
    });
    return {
      issue: message
        ? [issue({ code: translate(message.title), display: translate(message.text) }), issueWithCode]
        : [issueWithCode],
    };
  });
