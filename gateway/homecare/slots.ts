import { getMarketDay, daysBetween, hashOf, getUtcOffset } from '../doctors/slots.ts';
import type { VisitorCall } from '../routers.ts';
import type { HomecareService } from '../seed/homecare/services.ts';
import { innerServices, isPackage } from './catalogue.ts';
import { crewFor, isOfferedAt, zoneOf, type MarketLocation } from './places.ts';
import type { CareBooking } from './records.ts';

const MINUTE = 60_000;
const DAY = 24 * 60 * MINUTE;
const DAYS_AHEAD = 13;

/** How long a time is held for an account that is about to pay. */
export const HOLD_MS = 15 * MINUTE;

/** The parts of a day, each with the hours at which it starts and ends. At night only carers work. */
export const periods = { MORNING: [6, 11], AFTERNOON: [12, 16], EVENING: [17, 23], NIGHT: [0, 5] } as const;
export type Period = keyof typeof periods;
export const isPeriod = (name: unknown): name is Period => Object.hasOwn(periods, String(name));

const toClockTime = (hour: number) => `${String(hour).padStart(2, '0')}:00`;

/** The hours of a part of a day, as a text. */
export const hoursOf = (period: Period) => periods[period].map(toClockTime).join(' – ');

/** The start and the end of a part of a day, as timestamps. */
export function spanOf(country: MarketLocation['country'], date: string, period: string) {
  const [from, to] = periods[period as Period];
  const timeAt = (hour: number) => Date.parse(`${date}T${toClockTime(hour)}:00${getUtcOffset(country)}`);
  return { start: timeAt(from), end: timeAt(to) };
}

type Availability = Pick<VisitorCall, 'state' | 'now' | 'account'>;

export const isHeld = ({ isConfirmed, isCancelled, heldAt }: CareBooking, now: number) =>
  !isConfirmed && !isCancelled && now < heldAt + HOLD_MS;

interface Visit {
  crew: string;
  date: string;
  period: string;
}

/** Whether a crew is free at that time. Times that the account itself holds count as free. */
export function isFree({ state, now, account }: Availability, location: MarketLocation, visit: Visit) {
  const { crew, date, period } = visit;
  const zone = zoneOf(location);
  if (spanOf(location.country, date, period).start <= now) return false;
  if (period === 'NIGHT' && !crew.startsWith('carer')) return false;
  if (hashOf([crew, zone, date, period].join()) % 4 === 0) return false;
  return !Object.values(state.careBookings).some(
    booking =>
      !booking.isCancelled &&
      (booking.isConfirmed || (isHeld(booking, now) && booking.accountId !== account?.id)) &&
      zoneOf(booking) === zone &&
      booking.visits.some(other => other.crew === crew && other.date === date && other.period === period),
  );
}

const daysFrom = ({ now }: Availability, { country }: MarketLocation) =>
  daysBetween(getMarketDay(country, now), getMarketDay(country, now + DAYS_AHEAD * DAY));

/** The coming days, with the parts of the day at which a crew is available. */
export const datesFor = (
  call: Availability & Pick<VisitorCall, 'translate'>,
  location: MarketLocation,
  crew: string,
) =>
  daysFrom(call, location).map(date => ({
    date,
    ...Object.fromEntries(
      Object.entries(periods).map(([period, [from]]) => [
        period,
        {
          fromTime: toClockTime(from),
          availability: isFree(call, location, { crew, date, period }),
          displayText: hoursOf(period as Period),
        },
      ]),
    ),
  }));

/** The first time at which a service is available, or null. */
export function nextVisit(call: Availability, service: HomecareService, location: MarketLocation) {
  const [first] = innerServices(service);
  if (!first || first.lacks === 'time' || !isOfferedAt(service, location)) return null;
  const crew = crewFor(first, location);
  for (const date of daysFrom(call, location))
    for (const period of Object.keys(periods))
      if (isFree(call, location, { crew, date, period })) return { date, slot: period };
  return null;
}

/** The services that are available at this location, grouped by crew: each group needs one visit. */
export function visitsFor(services: readonly HomecareService[], location: MarketLocation) {
  const crews = new Map<string, { id: string; packageId?: string }[]>();
  for (const requested of services.filter(service => isOfferedAt(service, location)))
    for (const inner of innerServices(requested).filter(({ lacks }) => lacks !== 'time')) {
      const crew = crewFor(inner, location);
      const packageId = isPackage(requested) ? requested.id : undefined;
      crews.set(crew, [...(crews.get(crew) ?? []), { id: inner.id, packageId }]);
    }
  return [...crews].map(([crew, services]) => ({ crew, services: services }));
}
