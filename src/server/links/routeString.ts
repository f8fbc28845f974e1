import { safeDecodeURIComponent } from '@/base/helpers/links';

/**
 * A route string names the target of a link: a key, mostly followed by "?" and parameters. Each family of links has a
 * list of patterns, with the route that a link holding the pattern leads to.
 */
export type Pattern = readonly [pattern: string, route: string | ((link: string) => string)];

/** A link as its words are looked for in it. What stands behind "/lp/" or "/landing/" is the name of a page. */
export const withoutPageName = (link: string) => link.replace(/(\/(?:lp|landing)\/)[^?]*/, '$1');

/** The last pattern that the link holds decides: the finer ones stand after those that they contain. */
export function lastMatch(patterns: readonly Pattern[], link: string, fallback: string): string {
  const [, route] = patterns.findLast(([pattern]) => withoutPageName(link).includes(pattern)) ?? [];
  return (typeof route === 'function' ? route(link) : route) || fallback;
}

/** What follows the last "/", with any query. */
export const lastSegment = (link: string) => link.slice(link.lastIndexOf('/') + 1);

/** What stands between the first "?" and the next. */
export const queryPart = (link: string) => link.split('?', 2)[1] ?? '';

export const withoutQuery = (link: string) => link.split('?', 1)[0]!;

/**
 * Phones hand links over encoded, others don't. Half a character, as a damaged link may hold it, can't be encoded: such a
 * text counts as missing.
 */
export function encode(text: string): string {
  try {
    return encodeURIComponent(safeDecodeURIComponent(text));
  } catch {
    return '';
  }
}

/** A route with the last segment as its parameter; another one where the segment is missing. */
export const withLastSegment =
  (route: string, missing: string, write = (segment: string) => segment) =>
  (link: string) =>
    lastSegment(link) ? route + write(lastSegment(link)) : missing;
