import { syncClock } from '@/server/network/clock';
import { HOLD_MS, holdEnd } from './holdEnd';

const HOUR_MS = 60 * 60_000;
const setServerTime = (time: number) => syncClock(new Date(time).toUTCString(), Date.now());
afterEach(() => setServerTime(Date.now()));

test.each([
  ['right', 0],
  ['an hour fast', -HOUR_MS],
  ['an hour slow', HOUR_MS],
])('on a phone whose clock is %s, a time is held for a quarter of an hour', (_, ahead) => {
  const now = Date.now() + ahead;
  setServerTime(now);
  const end = holdEnd({ bookingDateTime: new Date(now).toISOString() })!;
  // Answers contain the server's time in whole seconds.
  expect(Math.abs(end - Date.now() - HOLD_MS)).toBeLessThanOrEqual(1000);
});
