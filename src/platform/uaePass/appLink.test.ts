import { getAppLink } from './appLink';

const page = 'https://id.uaepass.ae/authorize';
const successUrl = 'https://id.uaepass.ae/done?id=a%2Fb&step=2';
const results = `successurl=${encodeURIComponent(successUrl)}&failureurl=https%3A%2F%2Fid.uaepass.ae%2Ffailed`;
const ownResults = 'successurl=pellio%3A%2F%2Fback%2Fsuccess&failureurl=pellio%3A%2F%2Fback%2Ffailure';

test.each([
  [page, `uaepass://app?${results}&name=a%20b`, `uaepass://app?${ownResults}&name=a%20b`],
  [page.replace('id.', 'stg-id.'), `uaepass://app?${results}`, `uaepassstg://app?${ownResults}`],
  [
    page,
    `uaepass://?${results.replaceAll('url=', 'URL=')}`,
    `uaepass://?${ownResults.replaceAll('url=', 'URL=')}`,
  ],
  [page, 'uaepass://app?failureurl=https%3A%2F%2Fid.uaepass.ae', undefined],
  [page, 'uaepass://app?successurl=javascript%3Aalert(1)', undefined],
  [page, `mybank://app?${results}`, undefined],
])('the page %s opens the app with %s, changed to %s', (currentPage, link, expectedAddress) => {
  expect(getAppLink(link, currentPage, 'pellio://back')).toEqual(
    expectedAddress && { address: expectedAddress, successUrl },
  );
});
