import { randomUUID } from '@/platform/crypto';

type Params = Record<string, unknown>;

/** A value that is missing is sent as an empty one, never as the word "undefined". */
const toText = (value: unknown) => String(value ?? '');

/** Writes name=value pairs as they are: callers hand over encoded values. Only empty texts are left out. */
export function getQuery(params?: Params | null) {
  if (!params) return '';
  const pairs = Object.entries(params);
  const kept = pairs.filter(([, value]) => value !== '');
  return pairs.length ? `?${kept.map(([name, value]) => `${name}=${toText(value)}`).join('&')}` : '';
}

/** Every pair as it stands, empty values too; "?" alone when there is none. Callers hand over encoded values. */
export const wholeQuery = (params: object = {}) =>
  `?${Object.entries(params)
    .map(([name, value]) => `${name}=${toText(value)}`)
    .join('&')}`;

/**
 * The address of one record. Without an id it would mean all of them, and dots alone lead to another folder, so neither is
 * built.
 */
export function recordAt(path: string, id: string | undefined) {
  if (!id || /^\.+$/.test(id)) throw new Error('This request needs an id');
  return path + encodeURIComponent(id);
}

/** Encodes names and values and keeps empty ones. */
export function buildUrl(url: string, params: Params = {}) {
  const pairs = Object.entries(params).map(
    ([name, value]) => `${encodeURIComponent(name)}=${encodeURIComponent(toText(value))}`,
  );
  return pairs.length ? `${url}?${pairs.join('&')}` : url;
}

export function getSearchQuery(params: Params = {}) {
  const pairs = Object.entries(params).map(([name, value]) => `${name}:${toText(value)}`);
  return pairs.length ? `?q=${pairs.join(':')}` : '';
}

export const generateTraceId = () => randomUUID().replaceAll('-', '').slice(0, 24);
