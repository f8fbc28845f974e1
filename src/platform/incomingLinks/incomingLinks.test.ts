const origin = 'https://pellio.example';
const records = `${origin}/doctor-consultation/records?screen=lab`;

test.each([
  [`${origin}/new-password?token=T1`, '/'],
  [`${records}&lnk=K1`, '/'],
  [`${records}#lnk=K1`, '/'],
  [records, records],
])('a browser opens the link %s, and keeps %s in its history', async (link, expected) => {
  let address = link;
  const replaceState = (_: unknown, _title: string, next: string) => void (address = next);
  Object.assign(globalThis, { location: { href: link }, history: { replaceState } });
  jest.resetModules();
  const { incomingLinks } = require('./index.web') as typeof import('./index.web');
  expect(await incomingLinks.launch()).toBe(link);
  expect(address).toBe(expected);
});
