/*
 * Covers how a card takes over the current price and how the time left of an offer is worked out
 * from a fixed `now`.
 */
import { withCurrentPrice } from './readPackages';
import { timeLeft } from './timeLeft';

const card = {
  id: '7',
  name: 'Heart check',
  price: 499,
  packageExpiryDate: '2026-12-30',
  isPellioExclusive: true,
};

it.each([
  ['today’s price', { amount: 450, packageExpiryDate: '2027-01-02' }, 450, '2027-01-02'],
  ['its own price when today’s is 0', { amount: 0 }, 499, '2026-12-30'],
  ['its own price when today’s is unknown', undefined, 499, '2026-12-30'],
])('a package has %s', (_, currentPrice, price, packageExpiryDate) => {
  // The `&&` passes undefined on as it is, so the last case tests a price that is missing
  // altogether, not one without an amount.
  expect(withCurrentPrice(card, currentPrice && { packageId: '7', ...currentPrice })).toMatchObject({
    price,
    packageExpiryDate,
    isPellioExclusive: true,
  });
});

const MINUTE = 60_000;
const HOUR = 60 * MINUTE;
const DAY = 24 * HOUR;
/**
 * Months count from 0, so this is noon on 23 December 2026 in local time.
 */
const now = new Date(2026, 11, 23, 12).getTime();
/** The time `ms` from now as the service writes it: the local time, marked as UTC. */
const timeFromNow = (ms: number) => {
  const end = new Date(now + ms);
  // At UTC+4 the offset is -240 minutes, so four hours are added and local noon is written as
  // 12:00Z.
  return new Date(end.getTime() - end.getTimezoneOffset() * MINUTE).toISOString();
};

it.each([
  ['in some days', timeFromNow(3 * DAY + 4 * HOUR + 5 * MINUTE), { days: 3, hours: 4, minutes: 5 }],
  ['at once', timeFromNow(30_000), { days: 0, hours: 0, minutes: 0 }],
  ['in a week', timeFromNow(7 * DAY), undefined],
  ['a minute ago', timeFromNow(-MINUTE), undefined],
  ['at a time that can’t be read', 'soon', undefined],
  ['never', undefined, undefined],
])('the time left of an offer that ends %s', (_, end, expected) =>
  expect(timeLeft(end, now)).toEqual(expected),
);
