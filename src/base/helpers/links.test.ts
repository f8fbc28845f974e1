import { breadCrumbDecoder, getQueryParamValueFromUrl, isValidUrl, safeDecodeURIComponent } from './links';

test.each([
  ['https://pellio.example/offers?x=1#top', true],
  ['HTTP://localhost:8080', true],
  ['online-pharmacy/brands', false],
  ['onevelmo://home', false],
  ['javascript:alert(1)//https://pellio.example', false],
  ['intent://x#Intent;scheme=https;end', false],
  ['https://user@evil.example', false],
  ['https://pellio.example and more', false],
  ['', false],
  [undefined, false],
])('%s is a web address: %s', (text, expected) => expect(isValidUrl(text)).toBe(expected));

test.each([
  ['screen', 'https://a.example/x?screen_name=a&screen=b', 'a'],
  ['lnk', 'records#lnk=abc&x=1', 'abc'],
  ['lnk', 'records?lnk=abc#part', 'abc'],
  ['screen', 'x?screen=a?utm=b', 'a'],
  ['facilitytype', 'x?screen=a', ''],
  ['screen', undefined, ''],
])('the parameter "%s" of %s is "%s"', (param, urlLink, value) =>
  expect(getQueryParamValueFromUrl({ param, urlLink })).toBe(value),
);

test('a malicious link is processed quickly', () => {
  const started = performance.now();
  for (const part of ['?', '&', '=', '?a', '%', '-'])
    for (const read of [
      (urlLink: string) => getQueryParamValueFromUrl({ param: 'x', urlLink }),
      isValidUrl,
      breadCrumbDecoder,
      safeDecodeURIComponent,
    ])
      read(`https://a.example/${part.repeat(100_000)}`);
  expect(performance.now() - started).toBeLessThan(2000);
});

test.each([
  ['specialities/general-medicine?facilitytype=1', 'General Medicine'],
  ['%D8%B7%D8%A8-%D8%B9%D8%A7%D9%85', 'طب عام'],
  ['broken%E0%A4-escape/', 'Broken%E0%A4 Escape'],
  [undefined, ''],
])('the speciality link %s has the title "%s"', (link, title) => expect(breadCrumbDecoder(link)).toBe(title));
