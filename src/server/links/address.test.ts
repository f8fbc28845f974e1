import { isOwnSite, isWebsitePage, pathOf } from './address';

jest.mock('@/platform/openedPage', () => ({ openedPage: 'https://app.pellio.example/core/insurance?a=1' }));

test('in a browser, links to the host of the app open its screens, but get no session of the website', () => {
  const link = 'https://app.pellio.example/core/home';
  expect([isOwnSite(link), pathOf(link), isWebsitePage(link)]).toEqual([true, 'core/home', false]);
});

test.each([
  'http://app.pellio.example/',
  'https://app.pellio.example:8443/',
  'https://app.pellio.example.evil.example/',
  'https://app.pellio.example@evil.example/',
  'https://evil.example/?https://app.pellio.example/',
  'https://pellio.example/',
  'ftp://app.pellio.example/',
  'javascript://app.pellio.example/',
])('%s belongs to others', address => expect(isOwnSite(address)).toBe(false));
