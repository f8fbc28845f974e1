import { getQuery, recordUrl } from '@/server/network/url';

/** The query of a list. Some URLs need encoded values. */
export type QueryParams = Record<string, string | number | boolean | undefined>;

/** The ids of the delivery zones, separated by commas. Left out for a user without zones. */
export interface ZoneParams {
  zone?: string;
}
export interface ZoneListParams {
  zoneIdList?: string;
}

/** Encodes an id for a path. Refuses ids with a slash or two dots, since these come from forged links. */
export function encodePathId(id: string | number) {
  const text = String(id ?? '');
  if (/\/|\.\./.test(text)) throw new Error('The pharmacy has no such id');
  return recordUrl('', text);
}

/** The URL of one record. */
export const itemUrl = (path: string, id: string | number) => path + encodePathId(id);

/** A query with only the zone. */
export const zoneQuery = (zone?: string) => (zone ? getQuery({ zone }) : '');

/** One more parameter for a URL that already has a query. */
export const extraParam = (name: string, value?: string) => (value ? `&${name}=${value}` : '');

/** The header by which the pharmacy identifies its customer. Guests have none. */
export const customerHeader = (userId?: string): Record<string, string> =>
  userId ? { 'x-user-qmxId': userId } : {};
