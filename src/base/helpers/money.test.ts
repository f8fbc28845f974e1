import { getPriceWithCurrency, priceWriter } from './money';
import { speak } from './texts/speak';

afterAll(() => speak('en'));

it.each<[string | number, string]>([
  [12, '12'],
  [12.5, '12.50'],
  ['150.00', '150.00'],
  [0.1 + 0.2, '0.30'],
  [0, '0'],
  // A fee that isn't known yet, and none at all.
  ['-', '-'],
  ['', ''],
])('%j is written as "%s", with the currency where the language has it', async (value, written) => {
  await speak('en');
  expect(getPriceWithCurrency(value, 'AED')).toBe(`AED ${written}`);
  await speak('ar');
  expect(getPriceWithCurrency(value, 'درهم')).toBe(`${written} درهم`);
});

it('gives all amounts decimals when one of them has some', async () => {
  await speak('en');
  const amounts = [120, '-', 4.5];
  expect(amounts.map(priceWriter(amounts, 'AED'))).toEqual(['AED 120.00', 'AED -', 'AED 4.50']);
  expect(priceWriter([120, 5], 'AED')(120)).toBe('AED 120');
});
