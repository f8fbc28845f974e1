import type { VisitorCall } from '../doors.ts';
import { isInTime } from './arrivals.ts';
import type { Ware } from '../seed/pharmacy/ware.ts';

/** Zones in which the pharmacy's riders are out all day. */
const expressZones = ['DXB', 'SHJ', 'AUH', 'RUH', 'JED'];
export const isExpressZone = (zone: string) => expressZones.includes(zone);

type Told = { zoneId?: string } | string;

/** The zones of a request for the cart: a list in its body, or as text in its address. Other requests have only ids. */
function toldZones({ query, body }: VisitorCall): Told[] | undefined {
  if (Array.isArray(body?.zones)) return body.zones;
  return query.zones?.startsWith('[') ? JSON.parse(query.zones) : undefined;
}

export const zonesOf = (call: VisitorCall): string[] =>
  toldZones(call)?.map(zone => (typeof zone === 'string' ? zone : (zone.zoneId ?? ''))) ??
  (call.query.zone ?? call.query.zoneIdList ?? call.query.zones ?? call.header('x-zones') ?? '')
    .split(',')
    .filter(Boolean);

/** Whether no riders come there, so that everything comes later, by van. */
export function isLaterOnly(call: VisitorCall) {
  const zones = zonesOf(call);
  return zones.length > 0 && !zones.some(isExpressZone);
}

export const laterOnlyMessage = (call: VisitorCall) =>
  isLaterOnly(call) ? call.say({ en: 'We come to you tomorrow.', ar: 'نصل إليك غدًا.' }) : undefined;

/** In Dubai, what one may need at once comes within the hour while the shop offers that. */
export const isFlash = (call: VisitorCall, ware: Ware) =>
  (call.state.flags.ae_app_flash?.value as { flash_enabled?: boolean } | undefined)?.flash_enabled === true &&
  isInTime(call, 'FLASH') &&
  zonesOf(call).includes('DXB') &&
  ware.collections.includes('essential') &&
  isExpress(call, ware);

/**
 * Whether riders bring it on the same day. Large things come by van, and so do medicines on prescription, which a
 * pharmacist checks first.
 */
export const isExpress = (call: VisitorCall, { form, needsPrescription }: Ware) =>
  !needsPrescription &&
  isInTime(call, 'EXPRESS') &&
  !['tub', 'brace', 'monitor'].includes(form) &&
  zonesOf(call).some(isExpressZone);
