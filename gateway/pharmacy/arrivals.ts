import { hoursAhead } from '../doctors/slots.ts';
import type { VisitorCall } from '../doors.ts';
import type { DeliveryKind } from '../records.ts';
import type { Words } from '../refusals.ts';

const HOUR = 60 * 60_000;
const DAY = 24 * HOUR;

/** The hours in which riders set out. The van comes on the next day, up to its own hour. */
const FIRST = 9;
const LAST = 20;
const VAN = 18;
export const lastOrder: Words = { en: 'Order by 8 pm', ar: 'اطلب قبل الثامنة مساءً' };

type Market = Pick<VisitorCall, 'country'>;

/** The midnight before this moment, by the market's clocks. */
function dayOf({ country }: Market, time: number) {
  const ahead = hoursAhead[country] * HOUR;
  return Math.floor((time + ahead) / DAY) * DAY - ahead;
}

/** When something comes that is ordered at this moment. Products, carts and orders all promise it. */
export function arrivalOf(call: Market, kind: DeliveryKind, ordered: number) {
  const day = dayOf(call, ordered);
  if (kind === 'RX' || kind === 'STANDARD') return day + DAY + VAN * HOUR;
  const isLate = ordered >= day + LAST * HOUR;
  const begin = isLate ? day + DAY + FIRST * HOUR : Math.max(ordered, day + FIRST * HOUR);
  return begin + (kind === 'FLASH' ? 1 : 3) * HOUR;
}

/** Whether riders bring something of this kind in the time after which it is called. */
export const isInTime = (call: VisitorCall, kind: 'FLASH' | 'EXPRESS') => {
  const arrival = arrivalOf(call, kind, call.now);
  return kind === 'FLASH' ? arrival - call.now <= HOUR : dayOf(call, arrival) === dayOf(call, call.now);
};

/** The same in words, for what is ordered now. */
export function promiseOf(call: VisitorCall, kind: DeliveryKind): Words {
  if (kind === 'FLASH') return { en: 'within the hour', ar: 'خلال ساعة' };
  return dayOf(call, arrivalOf(call, kind, call.now)) === dayOf(call, call.now)
    ? { en: 'today', ar: 'اليوم' }
    : { en: 'tomorrow', ar: 'غدًا' };
}
