import { EndpointConst, fillEndpoints } from './endpoints';
import { environmentDocument } from './environmentDocument';

const { AE, SA } = environmentDocument('https://gateway');

test('a change of country moves every address, an unknown environment empties the bases', () => {
  fillEndpoints(AE!.prod);
  const emirates = { ...EndpointConst };
  fillEndpoints(SA!.prod);
  const unmoved = Object.entries(emirates).filter(
    ([name, value]) =>
      String(value).startsWith('https:') && EndpointConst[name as keyof typeof emirates] === value,
  );
  expect(unmoved).toEqual([]);
  expect(EndpointConst.AUTH_SEND_OTP).not.toBe(emirates.AUTH_SEND_OTP);
  expect(EndpointConst.PACKAGES('ar', 7)).not.toBe(emirates.PACKAGES('ar', 7));

  fillEndpoints(AE!.nowhere);
  expect([EndpointConst.BASE_URL, EndpointConst.SEARCH_TERM]).toEqual(['', 'search-term-service']);
});
