import { wordsOf } from './keep.ts';

/**
 * What services ask for, in the address, in a header or in what is sent. They refuse a request that lacks any of it, or
 * has nothing in it.
 *
 * `id name` asks for these two, `person{ id }` for the id in a record, `people[]{ id }` for one in each entry of a list.
 * What is marked with "?" may be empty, but has to be there. `x-zones` is a header. Of several forms with "|" between them
 * one is enough.
 */
export type Asked<Answers> = { readonly [Request in keyof Answers]?: string };

type Lacks = (sent: unknown) => string[];

const isEmpty = (value: unknown) =>
  value === undefined || value === null || value === '' || (Array.isArray(value) && !value.length);

/**
 * Makes lists readable by name: extensions by their addresses, the terms of a search ("doctor:7:day:20260301") by the
 * word before each value.
 */
function asRecord(value: unknown): unknown {
  if (typeof value === 'string') {
    const terms = value.split(':');
    return Object.fromEntries(terms.flatMap((name, at) => (at % 2 ? [] : [[name, terms[at + 1]]])));
  }
  if (!Array.isArray(value)) return value;
  return Object.fromEntries(value.filter(Boolean).map(({ url, ...held }) => [url, Object.values(held)[0]]));
}

/** Reads names up to the end of their record, and takes their words off the list. */
function recordOf(words: string[]): Lacks {
  const needs: Lacks[] = [];
  while (words.length && words[0] !== '}') {
    const word = words.shift()!;
    const name = word.replace(/\?|\[\]/g, '');
    let inner: Lacks | undefined;
    if (words[0] === '{') {
      words.shift();
      inner = recordOf(words);
      words.shift();
    }
    needs.push(sent => {
      const value = name ? (sent as Record<string, unknown> | null | undefined)?.[name] : sent;
      if (isEmpty(value)) return word.includes('?') && value !== undefined ? [] : [name];
      if (!inner) return [];
      return word.includes('[]') ? [value].flat().flatMap(inner) : inner(asRecord(value));
    });
  }
  return sent => needs.flatMap(lacks => lacks(sent));
}

/** What a request lacks; of several forms the one that it is nearest to counts. */
export function lacksOf(row = ''): Lacks {
  const forms = row.split('|').map(form => recordOf(wordsOf(form)));
  return sent =>
    forms.map(lacks => lacks(sent)).reduce((least, other) => (other.length < least.length ? other : least));
}
