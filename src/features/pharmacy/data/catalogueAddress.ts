import { getQuery, recordUrl } from '@/server/network/address';

/** The filters of a list. Some addresses want them encoded. */
export type Wanted = Record<string, string | number | boolean | undefined>;

/** The ids of the places to which things are to go, with commas between them. Whoever has none leaves them out. */
export interface Zoned {
  zone?: string;
}
export interface InZones {
  zoneIdList?: string;
}

/** An id inside a path. None has a slash or two dots: one that does comes from a forged link. */
export function idInPath(id: string | number) {
  const text = String(id ?? '');
  if (/\/|\.\./.test(text)) throw new Error('The pharmacy has no such id');
  return recordUrl('', text);
}

/** The address of one record. */
export const itemAt = (path: string, id: string | number) => path + idInPath(id);

/** A query with the zone alone. */
export const zoneQuery = (zone?: string) => (zone ? getQuery({ zone }) : '');

/** One more pair for an address that has a query of its own. */
export const andPair = (name: string, value?: string) => (value ? `&${name}=${value}` : '');

/** The header by which the pharmacy knows its customer. Guests have none. */
export const customer = (userId?: string): Record<string, string> =>
  userId ? { 'x-user-qmxId': userId } : {};
