import { randomUUID } from '@/platform/crypto';

/** The parameters with a value. An empty text counts as a value. */
const getPairs = (params?: object | null): [string, unknown][] =>
  Object.entries(params ?? {}).filter(([, value]) => value !== undefined && value !== null);

const joinPairs = (pairs: [string, unknown][]) =>
  `?${pairs.map(([name, value]) => `${name}=${value}`).join('&')}`;

/** Builds a query without empty texts. Callers have to encode the values. */
export function getQuery(params?: object | null) {
  const pairs = getPairs(params);
  return pairs.length ? joinPairs(pairs.filter(([, value]) => value !== '')) : '';
}

/** Builds a query with empty texts; "?" alone without parameters. Callers have to encode the values. */
export const queryWithEmptyValues = (params?: object) => joinPairs(getPairs(params));

/**
 * The URL of one record. Throws without an id, because the URL would mean all records, and for an id of dots only,
 * because the URL would mean another folder.
 */
export function recordUrl(path: string, id: string | undefined) {
  if (!id || /^\.+$/.test(id)) throw new Error('This request needs an id');
  return path + encodeURIComponent(id);
}

/** Adds the parameters to a URL, with encoded names and values. Keeps empty texts. */
export function buildUrl(url: string, params?: object) {
  const pairs = getPairs(params).map(pair => pair.map(part => encodeURIComponent(String(part))).join('='));
  return pairs.length ? `${url}?${pairs.join('&')}` : url;
}

/** Like `buildUrl`, but without empty texts. */
export const buildUrlWithoutEmptyValues = (url: string, params?: object) =>
  buildUrl(url, Object.fromEntries(getPairs(params).filter(([, value]) => value !== '')));

export function getSearchQuery(params?: object) {
  const pairs = getPairs(params).flat();
  return pairs.length ? `?q=${pairs.join(':')}` : '';
}

export const generateTraceId = () => randomUUID().replaceAll('-', '').slice(0, 24);
