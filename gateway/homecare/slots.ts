import { dayIn, daysBetween, numberOf, offsetOf } from '../doctors/slots.ts';
import type { VisitorCall } from '../doors.ts';
import type { HomecareService } from '../seed/homecare/services.ts';
import { innerServices, isPackage } from './catalogue.ts';
import { crewFor, isOfferedAt, zoneOf, type MarketLocation } from './places.ts';
import type { CareBooking } from './records.ts';

const MINUTE = 60_000;
const DAY = 24 * 60 * MINUTE;
const DAYS_AHEAD = 13;

/** How long a time is kept for somebody who pays. */
export const HOLD_MS = 15 * MINUTE;

/** The parts of a day, by the hour at which they begin and that at which they end. Only carers come at night. */
export const periods = { MORNING: [6, 11], AFTERNOON: [12, 16], EVENING: [17, 23], NIGHT: [0, 5] } as const;
export type Period = keyof typeof periods;
export const isPeriod = (name: unknown): name is Period => Object.hasOwn(periods, String(name));

const clock = (hour: number) => `${String(hour).padStart(2, '0')}:00`;

/** The hours of a part of a day, as one reads them. */
export const hoursOf = (period: Period) => periods[period].map(clock).join(' – ');

/** When a part of a day begins and ends. */
export function spanOf(country: MarketLocation['country'], date: string, period: string) {
  const [from, to] = periods[period as Period];
  const at = (hour: number) => Date.parse(`${date}T${clock(hour)}:00${offsetOf(country)}`);
  return { start: at(from), end: at(to) };
}

type Moment = Pick<VisitorCall, 'state' | 'now' | 'account'>;

export const isHeld = ({ isConfirmed, isCancelled, heldAt }: CareBooking, now: number) =>
  !isConfirmed && !isCancelled && now < heldAt + HOLD_MS;

interface Visit {
  crew: string;
  date: string;
  period: string;
}

/** Whether a crew is free at that time. What the account itself holds counts as free. */
export function isFree({ state, now, account }: Moment, place: MarketLocation, visit: Visit) {
  const { crew, date, period } = visit;
  const zone = zoneOf(place);
  if (spanOf(place.country, date, period).start <= now) return false;
  if (period === 'NIGHT' && !crew.startsWith('carer')) return false;
  if (numberOf([crew, zone, date, period].join()) % 4 === 0) return false;
  return !Object.values(state.careBookings).some(
    booking =>
      !booking.isCancelled &&
      (booking.isConfirmed || (isHeld(booking, now) && booking.accountId !== account?.id)) &&
      zoneOf(booking) === zone &&
      booking.visits.some(taken => taken.crew === crew && taken.date === date && taken.period === period),
  );
}

const daysFrom = ({ now }: Moment, { country }: MarketLocation) =>
  daysBetween(dayIn(country, now), dayIn(country, now + DAYS_AHEAD * DAY));

/** The days on which a crew could come, with the parts of each. */
export const datesFor = (call: Moment & Pick<VisitorCall, 'say'>, place: MarketLocation, crew: string) =>
  daysFrom(call, place).map(date => ({
    date,
    ...Object.fromEntries(
      Object.entries(periods).map(([period, [from]]) => [
        period,
        {
          fromTime: clock(from),
          availability: isFree(call, place, { crew, date, period }),
          displayText: hoursOf(period as Period),
        },
      ]),
    ),
  }));

/** When somebody could come for a service, if anybody could. */
export function nextVisit(call: Moment, service: HomecareService, place: MarketLocation) {
  const [first] = innerServices(service);
  if (!first || first.lacks === 'time' || !isOfferedAt(service, place)) return null;
  const crew = crewFor(first, place);
  for (const date of daysFrom(call, place))
    for (const period of Object.keys(periods))
      if (isFree(call, place, { crew, date, period })) return { date, slot: period };
  return null;
}

/** The services that are offered there, grouped by who comes for them: each group takes one visit. */
export function visitsFor(services: readonly HomecareService[], place: MarketLocation) {
  const crews = new Map<string, { id: string; packageId?: string }[]>();
  for (const wanted of services.filter(service => isOfferedAt(service, place)))
    for (const inner of innerServices(wanted).filter(({ lacks }) => lacks !== 'time')) {
      const crew = crewFor(inner, place);
      const packageId = isPackage(wanted) ? wanted.id : undefined;
      crews.set(crew, [...(crews.get(crew) ?? []), { id: inner.id, packageId }]);
    }
  return [...crews].map(([crew, inner]) => ({ crew, services: inner }));
}
