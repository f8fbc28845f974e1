import { toTokens } from './answerFilter.ts';

/**
 * The fields that services require in the URL, in the headers or in the body. A service refuses a request in which one of
 * them is missing or empty.
 *
 * `id name` requires both fields, `person{ id }` the id in a record, and `people[]{ id }` an id in each entry of a list. A
 * field with "?" has to be there, but may be empty. `x-zones` is a header. A request needs to fulfil only one of several
 * alternatives with "|" between them.
 */
export type RequiredFields<Answers> = { readonly [Request in keyof Answers]?: string };

type RequestCheck = (sent: unknown) => string[];

const isEmpty = (value: unknown) =>
  value === undefined || value === null || value === '' || (Array.isArray(value) && !value.length);

/**
 * Turns lists into records, so that their values can be checked by name: extensions by their URLs, and the terms of a
 * search ("doctor:7:day:20260301") by the word before each value.
 */
function toRecord(value: unknown): unknown {
  if (typeof value === 'string') {
    const terms = value.split(':');
    return Object.fromEntries(terms.flatMap((name, index) => (index % 2 ? [] : [[name, terms[index + 1]]])));
  }
  if (!Array.isArray(value)) return value;
  return Object.fromEntries(value.filter(Boolean).map(({ url, ...rest }) => [url, Object.values(rest)[0]]));
}

/** Reads the tokens up to the end of a record, and removes them from the list. */
function createRecordCheck(tokens: string[]): RequestCheck {
  const checks: RequestCheck[] = [];
  while (tokens.length && tokens[0] !== '}') {
    const token = tokens.shift()!;
    const name = token.replace(/\?|\[\]/g, '');
    let innerCheck: RequestCheck | undefined;
    if (tokens[0] === '{') {
      tokens.shift();
      innerCheck = createRecordCheck(tokens);
      tokens.shift();
    }
    checks.push(sent => {
      const value = name ? (sent as Record<string, unknown> | null | undefined)?.[name] : sent;
      if (isEmpty(value)) return token.includes('?') && value !== undefined ? [] : [name];
      if (!innerCheck) return [];
      return token.includes('[]') ? [value].flat().flatMap(innerCheck) : innerCheck(toRecord(value));
    });
  }
  return sent => checks.flatMap(check => check(sent));
}

/** Lists the missing fields of a request. Of several alternatives, the one with the fewest missing fields counts. */
export function createRequestCheck(row = ''): RequestCheck {
  const alternatives = row.split('|').map(alternative => createRecordCheck(toTokens(alternative)));
  return sent =>
    alternatives
      .map(check => check(sent))
      .reduce((fewest, missing) => (missing.length < fewest.length ? missing : fewest));
}
