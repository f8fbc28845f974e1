import { currencyName, getPriceWithCurrency } from './money';
import { setTestLanguage } from '../../../testing/setTestLanguage';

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
  // Parts of a unit take the plain word.
  [12.5, '12.50', '12.50 ريال'],
  [1234.5678, '1,234.57', '1,234.57 ريال'],
  // The server writes some amounts with decimals that say nothing.
  ['3.00', '3', '3 ريالات'],
  [2.999, '3', '3 ريالات'],
  // A fee that isn't known yet, and none at all.
  ['-', '-', '- ريال'],
  ['', '', ' ريال'],
])('%j is written as "%s", in Arabic as "%s"', async (value, english, arabic) => {
  await setTestLanguage('en');
  expect(getPriceWithCurrency(value, 'SAR')).toBe(`SAR ${english}`);
  await setTestLanguage('ar');
  // The server gives the code, and at times the name.
  expect([getPriceWithCurrency(value, 'SAR'), getPriceWithCurrency(value, 'ريال')]).toEqual([arabic, arabic]);
  expect([currencyName('SAR'), currencyName('EUR')]).toEqual(['ريال', 'EUR']);
});
