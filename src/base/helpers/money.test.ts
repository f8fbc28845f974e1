import { setTestLanguage } from '../../../testing/setTestLanguage';
import { getCurrencyName, getPriceWithCurrency } from './money';

afterAll(() => setTestLanguage('en'));

it.each<[string | number, string, string]>([
  [0, '0', '0 ريال'],
  [1, '1', '1 ريال'],
  [2, '2', '2 ريال'],
  [9, '9', '9 ريالات'],
  ['13', '13', '13 ريالًا'],
  [100, '100', '100 ريال'],
  [1309, '1,309', '1,309 ريالات'],
  [2618000, '2,618,000', '2,618,000 ريال'],
  // Decimal amounts use the singular.
  [12.5, '12.50', '12.50 ريال'],
  [1234.5678, '1,234.57', '1,234.57 ريال'],
  // The server sends some whole amounts with decimals.
  ['3.00', '3', '3 ريالات'],
  [2.999, '3', '3 ريالات'],
  // A fee that isn't known yet, and a missing one.
  ['-', '-', '- ريال'],
  ['', '', ' ريال'],
])('%j is written as "%s", in Arabic as "%s"', async (value, english, arabic) => {
  await setTestLanguage('en');
  expect(getPriceWithCurrency(value, 'SAR')).toBe(`SAR ${english}`);
  await setTestLanguage('ar');
  // Some services send the currency's code, others its name.
  expect([getPriceWithCurrency(value, 'SAR'), getPriceWithCurrency(value, 'ريال')]).toEqual([arabic, arabic]);
  expect([getCurrencyName('SAR'), getCurrencyName('EUR')]).toEqual(['ريال', 'EUR']);
});
