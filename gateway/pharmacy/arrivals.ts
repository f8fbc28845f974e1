import { utcOffsetHours } from '../doctors/slots.ts';
import type { DeliveryKind } from '../records.ts';
import type { LocalizedText } from '../refusals.ts';
import type { VisitorCall } from '../routers.ts';

const HOUR = 60 * 60_000;
const DAY = 24 * HOUR;

/** The hours between which riders start. The van always comes on the next day, by its own hour. */
const FIRST_RIDE = 9;
const LAST_RIDE = 20;
const VAN_ARRIVAL = 18;
export const orderDeadlineText: LocalizedText = { en: 'Order by 8 pm', ar: 'اطلب قبل الثامنة مساءً' };

type Market = Pick<VisitorCall, 'country'>;

/** The last midnight before this time, in the market's time zone. */
function startOfDay({ country }: Market, time: number) {
  const ahead = utcOffsetHours[country] * HOUR;
  return Math.floor((time + ahead) / DAY) * DAY - ahead;
}

/** The arrival of an order that is placed at this time. Products, carts and orders promise the same time. */
export function getArrivalTime(call: Market, kind: DeliveryKind, orderedAt: number) {
  const day = startOfDay(call, orderedAt);
  if (kind === 'RX' || kind === 'STANDARD') return day + DAY + VAN_ARRIVAL * HOUR;
  const isLate = orderedAt >= day + LAST_RIDE * HOUR;
  const rideStart = isLate ? day + DAY + FIRST_RIDE * HOUR : Math.max(orderedAt, day + FIRST_RIDE * HOUR);
  return rideStart + (kind === 'FLASH' ? 1 : 3) * HOUR;
}

/** Whether a delivery arrives as fast as its kind promises: "FLASH" within an hour, "EXPRESS" on the same day. */
export const arrivesInTime = (call: VisitorCall, kind: 'FLASH' | 'EXPRESS') => {
  const arrival = getArrivalTime(call, kind, call.now);
  return kind === 'FLASH'
    ? arrival - call.now <= HOUR
    : startOfDay(call, arrival) === startOfDay(call, call.now);
};

/** The arrival of an order that is placed now, as a text. */
export function getDeliveryPromise(call: VisitorCall, kind: DeliveryKind): LocalizedText {
  if (kind === 'FLASH') return { en: 'within the hour', ar: 'خلال ساعة' };
  return startOfDay(call, getArrivalTime(call, kind, call.now)) === startOfDay(call, call.now)
    ? { en: 'today', ar: 'اليوم' }
    : { en: 'tomorrow', ar: 'غدًا' };
}
