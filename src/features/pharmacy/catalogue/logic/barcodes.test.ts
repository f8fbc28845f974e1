import { isUPC_A, getSearchedCodes } from './barcodes';

test.each([
  ['036000291452', true, '0036000291452', '036000291452'],
  ['0036000291452', true, '0036000291452', '036000291452'],
  ['6290000213112', false, '6290000213112'],
  ['36000291452', false, '36000291452'],
  ['03600029145x', false, '03600029145x'],
  ['00036000291452', false, '00036000291452'],
])('%s is an American code: %s', (code, isAmerican, ...searchedCodes) => {
  expect([isUPC_A(code), getSearchedCodes(code)]).toEqual([isAmerican, searchedCodes]);
});
