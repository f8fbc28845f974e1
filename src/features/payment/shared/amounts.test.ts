import { toMinorUnits, formatAmount } from './amounts';

it.each([
  ['19.99', 1999],
  ['150.00', 15_000],
  ['7.5', 750],
  ['0.0', 0],
  ['1,250.00', 125_000],
  ['1,250,000', 125_000_000],
  // In these amounts the comma is a decimal point.
  ['12,50', undefined],
  ['12,5000', undefined],
  ['', 0],
  ['-', undefined],
  [undefined, undefined],
])('the fee %j is %j in whole minor units', (fee, minorUnits) => {
  expect(toMinorUnits(fee)).toBe(minorUnits);
});

it('an amount has decimals only if it needs them', () => {
  expect([15_000, 1950, 5, 0].map(formatAmount)).toEqual(['150', '19.50', '0.05', '0']);
});
