import { processValues } from '@/base/store/singletons/processValues';
import { settings } from '@/platform/settings';
import { CALLBACK_URL, DYNAMIC_WEBSITE_URL } from './websites';

it('addresses follow a change of country', () => {
  Object.assign(settings, { websiteAE: 'https://ae.example/', websiteSA: 'https://sa.example/' });
  const shown = ['AE', 'SA', ''].map(countryCode => {
    processValues.countryCode = countryCode;
    return [DYNAMIC_WEBSITE_URL(), new URL(CALLBACK_URL.REDIRECT()).host];
  });
  expect(shown).toEqual([
    ['https://ae.example/', 'ae.example'],
    ['https://sa.example/', 'sa.example'],
    ['https://ae.example/', 'ae.example'],
  ]);
});
