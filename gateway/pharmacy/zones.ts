import type { VisitorCall } from '../routers.ts';
import type { Product } from '../seed/pharmacy/product.ts';
import { arrivesInTime } from './arrivals.ts';

/** Zones in which the pharmacy's riders deliver all day. */
const expressZones = ['DXB', 'SHJ', 'AUH', 'RUH', 'JED'];
export const isExpressZone = (zone: string) => expressZones.includes(zone);

type SentZone = { zoneId?: string } | string;

/** The zones of a cart request: a list in its body, or a list as text in its URL. Other requests only send ids. */
function getSentZones({ query, body }: VisitorCall): SentZone[] | undefined {
  if (Array.isArray(body?.zones)) return body.zones;
  return query.zones?.startsWith('[') ? JSON.parse(query.zones) : undefined;
}

export const getZones = (call: VisitorCall): string[] =>
  getSentZones(call)?.map(zone => (typeof zone === 'string' ? zone : (zone.zoneId ?? ''))) ??
  (call.query.zone ?? call.query.zoneIdList ?? call.query.zones ?? call.header('x-zones') ?? '')
    .split(',')
    .filter(Boolean);

/** Whether there are no riders in the zones of the request, so that everything is delivered later, by van. */
export function hasNoRiders(call: VisitorCall) {
  const zones = getZones(call);
  return zones.length > 0 && !zones.some(isExpressZone);
}

export const getLaterDeliveryText = (call: VisitorCall) =>
  hasNoRiders(call) ? call.translate({ en: 'We come to you tomorrow.', ar: 'نصل إليك غدًا.' }) : undefined;

/** Whether a product is delivered within an hour: only in Dubai, for essential products, while the shop offers it. */
export const isFlash = (call: VisitorCall, product: Product) =>
  (call.state.flags.ae_app_flash?.value as { flash_enabled?: boolean } | undefined)?.flash_enabled === true &&
  arrivesInTime(call, 'FLASH') &&
  getZones(call).includes('DXB') &&
  product.collections.includes('essential') &&
  isExpress(call, product);

/**
 * Whether riders deliver a product on the same day. Large products are delivered by van, and so are prescription medicines,
 * which a pharmacist checks first.
 */
export const isExpress = (call: VisitorCall, { form, needsPrescription }: Product) =>
  !needsPrescription &&
  arrivesInTime(call, 'EXPRESS') &&
  !['tub', 'brace', 'monitor'].includes(form) &&
  getZones(call).some(isExpressZone);
