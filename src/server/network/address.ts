import { randomUUID } from '@/platform/crypto';

/** Leaves out parameters without a value. An empty text is a value. */
const pairsOf = (params?: object | null): [string, unknown][] =>
  Object.entries(params ?? {}).filter(([, value]) => value !== undefined && value !== null);

const written = (pairs: [string, unknown][]) =>
  `?${pairs.map(([name, value]) => `${name}=${value}`).join('&')}`;

/** Writes name=value pairs as they are: callers hand over encoded values. Empty texts are left out. */
export function getQuery(params?: object | null) {
  const pairs = pairsOf(params);
  return pairs.length ? written(pairs.filter(([, value]) => value !== '')) : '';
}

/** Every pair as it stands, empty texts too; "?" alone when there is none. Callers hand over encoded values. */
export const queryWithEmptyValues = (params?: object) => written(pairsOf(params));

/**
 * The address of one record. Throws without an id, which would address all records, and for dots alone, which would
 * address another folder.
 */
export function recordUrl(path: string, id: string | undefined) {
  if (!id || /^\.+$/.test(id)) throw new Error('This request needs an id');
  return path + encodeURIComponent(id);
}

/** Encodes names and values and keeps empty texts. */
export function buildUrl(url: string, params?: object) {
  const pairs = pairsOf(params).map(pair => pair.map(part => encodeURIComponent(String(part))).join('='));
  return pairs.length ? `${url}?${pairs.join('&')}` : url;
}

/** Likewise, but leaves empty texts out, as `getQuery` does. */
export const buildUrlWithoutEmptyValues = (url: string, params?: object) =>
  buildUrl(url, Object.fromEntries(pairsOf(params).filter(([, value]) => value !== '')));

export function getSearchQuery(params?: object) {
  const pairs = pairsOf(params).flat();
  return pairs.length ? `?q=${pairs.join(':')}` : '';
}

export const generateTraceId = () => randomUUID().replaceAll('-', '').slice(0, 24);
