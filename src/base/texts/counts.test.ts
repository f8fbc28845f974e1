import { getLocalizedText, showTexts } from './text';

test.each([
  ['1', 'one test'],
  ['12', '12 tests'],
  [0, '0 tests'],
  // The service hasn't sent a number.
  ['', 'tests'],
  [undefined, 'tests'],
])('the count %j is shown as "%s"', (count, expected) => {
  showTexts('en', {
    'HealthCard.services_one': 'one test',
    'HealthCard.services_other': '{{count}} tests',
    'HealthCard.services': 'tests',
  });
  expect(getLocalizedText('HealthCard.services', { count })).toBe(expected);
});
