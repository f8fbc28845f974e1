import { getProductNumber, getSearchedCodes, isUPC_A } from './barcodes';

test.each([
  ['036000291452', true, '0036000291452', '036000291452'],
  ['0036000291452', true, '0036000291452', '036000291452'],
  ['6290000213112', false, '6290000213112'],
  ['36000291452', false, '36000291452'],
  ['03600029145x', false, '03600029145x'],
  ['00036000291452', false, '0036000291452', '036000291452'],
  ['06290000213119', false, '6290000213119'],
  ['16290000213116', false, '16290000213116'],
])('%s is an American code: %s', (code, isAmerican, ...searchedCodes) => {
  expect([isUPC_A(code), getSearchedCodes(code)]).toEqual([isAmerican, searchedCodes]);
});

test.each([
  ['6290000213119', '6290000213119'],
  ['010629000021311917270131\u001d10A7', '06290000213119'],
  ['\u001d0106290000213119172701', '06290000213119'],
  [']d20106290000213119172701', '06290000213119'],
  ['10A7\u001d0106290000213119', '06290000213119'],
  // Codes of factories.
  ['4711', undefined],
  ['PK-2201 / 0106', undefined],
])('the scanned code %j contains the product number %s', (text, expected) =>
  expect(getProductNumber(text)).toBe(expected),
);
