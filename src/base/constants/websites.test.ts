/*
 * Checks that website and payment callback addresses are worked out at each call, from the country
 * code that `processValues` holds at that moment.
 */
import { processValues } from '@/base/store/singletons/processValues';
import { markets } from './markets';
import { CALLBACK_URL, DYNAMIC_WEBSITE_URL } from './websites';

it('website URLs depend on the current country', () => {
  Object.assign(markets.AE, { website: 'https://ae.example/' });
  Object.assign(markets.SA, { website: 'https://sa.example/' });
  // The empty code covers a country that isn't set, which gives the AE website.
  const urls = ['AE', 'SA', ''].map(countryCode => {
    processValues.countryCode = countryCode;
    return [DYNAMIC_WEBSITE_URL(), new URL(CALLBACK_URL.REDIRECT()).host];
  });
  expect(urls).toEqual([
    ['https://ae.example/', 'ae.example'],
    ['https://sa.example/', 'sa.example'],
    ['https://ae.example/', 'ae.example'],
  ]);
});
