/*
 * Switches the shared EndpointConst between two markets and then to an undeclared environment,
 * comparing absolute URLs by value, a realm path directly and a URL function by its result.
 */
import { EndpointConst, fillEndpoints } from './endpoints';
import { environmentDocument } from './environmentDocument';

const { AE, SA } = environmentDocument('https://gateway');

test('a change of country changes every URL, and an unknown environment empties the base URLs', () => {
  fillEndpoints(AE!.prod);
  // fillEndpoints writes into the same object, so without this copy each comparison would set the
  // new market against itself.
  const previous = { ...EndpointConst };
  fillEndpoints(SA!.prod);
  const unchanged = Object.entries(previous).filter(
    ([name, value]) =>
      String(value).startsWith('https:') && EndpointConst[name as keyof typeof previous] === value,
  );
  expect(unchanged).toEqual([]);
  expect(EndpointConst.AUTH_SEND_OTP).not.toBe(previous.AUTH_SEND_OTP);
  expect(EndpointConst.PACKAGES('ar', 7)).not.toBe(previous.PACKAGES('ar', 7));

  fillEndpoints(AE!.nowhere);
  expect([EndpointConst.BASE_URL, EndpointConst.SEARCH_TERM]).toEqual(['', 'search-term-service']);
});
