/** A text for people, in the language the application asks for. */
export interface Words {
  en: string;
  ar: string;
}

type Say = (words: Words) => string;

/** Thrown by a service to answer with an error. */
export class Refusal extends Error {
  status: number;
  body: (say: Say) => unknown;

  constructor(status: number, body: (say: Say) => unknown) {
    super(`Refused with ${status}`);
    this.status = status;
    this.body = body;
  }
}

export const refuse = (status: number, words: Words) => new Refusal(status, say => ({ message: say(words) }));

/** For a request whose body hasn't the shape that the service reads. */
export const unreadable = () =>
  refuse(400, { en: 'We can’t read this request.', ar: 'تعذّرت قراءة هذا الطلب.' });

/** For a request that lacks something that the service asks for. */
export const incomplete = (names: string[]) =>
  refuse(400, {
    en: `Something is missing: ${names.join(', ')}.`,
    ar: `بعض البيانات ناقصة: ${names.join('، ')}.`,
  });

/** Records in a list, as they were sent; nothing counts as an empty one. */
export function recordsIn(sent: unknown): Record<string, unknown>[] {
  const isList = Array.isArray(sent) && sent.every(entry => typeof entry === 'object' && entry !== null);
  if (sent !== undefined && !isList) throw unreadable();
  return (sent ?? []) as Record<string, unknown>[];
}

export const notYours = () => refuse(403, { en: 'This is not your profile.', ar: 'هذا الملف لا يخصك.' });

/** As the login service writes its errors. */
export const refuseLogin = (words: Words, code = 'AUTH-USR-0001', status = 400) =>
  new Refusal(status, say => ({ errors: [{ error_code: code, display_message: say(words) }] }));

/**
 * As the patient service writes its errors: first the words for the person, then the code with what screens need for
 * it. Without words of their own the code's are shown.
 */
export const refusePatient = (code: string, display: Words | string, told?: { title: Words; text: Words }) =>
  new Refusal(400, say => {
    const issue = (coding: { code: string; display: string }) => ({ details: { coding: [coding] } });
    const named = issue({ code, display: typeof display === 'string' ? display : say(display) });
    return { issue: told ? [issue({ code: say(told.title), display: say(told.text) }), named] : [named] };
  });
