import { safeDecodeURIComponent } from '@/base/helpers/links';

/**
 * A route string is the target of a link: a key, usually followed by "?" and parameters. Each family of links has a
 * list of patterns, and the route string for links that contain the pattern.
 */
export type Pattern = readonly [pattern: string, route: string | ((link: string) => string)];

/** Removes the name of a page after "/lp/" or "/landing/", because it may look like another pattern. */
export const withoutPageName = (link: string) => link.replace(/(\/(?:lp|landing)\/)[^?]*/, '$1');

/** The route of the last pattern that the link contains. More specific patterns come later in the list. */
export function lastMatch(patterns: readonly Pattern[], link: string, fallback: string): string {
  const [, route] = patterns.findLast(([pattern]) => withoutPageName(link).includes(pattern)) ?? [];
  return (typeof route === 'function' ? route(link) : route) || fallback;
}

/** The text after the last "/", with the query. */
export const lastSegment = (link: string) => link.slice(link.lastIndexOf('/') + 1);

/** The text between the first "?" and the second one. */
export const queryPart = (link: string) => link.split('?', 2)[1] ?? '';

export const withoutQuery = (link: string) => link.split('?', 1)[0]!;

/**
 * Encodes a text. Only some phones pass links that are already encoded, so the text is decoded first. A damaged link
 * may contain half a character, which can't be encoded: the result is then "".
 */
export function encode(text: string): string {
  try {
    return encodeURIComponent(safeDecodeURIComponent(text));
  } catch {
    return '';
  }
}

/** A route with the last segment of the link as its parameter. Without this segment, `fallback` is the route. */
export const withLastSegment =
  (route: string, fallback: string, format = (segment: string) => segment) =>
  (link: string) =>
    lastSegment(link) ? route + format(lastSegment(link)) : fallback;
