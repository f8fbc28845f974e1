import { getLocalizedText, showTexts } from './text';

test.each([
  ['1', 'one test'],
  ['12', '12 tests'],
  [0, '0 tests'],
  // Nobody has said how many.
  ['', 'tests'],
  [undefined, 'tests'],
])('a service counts %j, and one reads "%s"', (count, expected) => {
  showTexts('en', {
    'HealthCard.services_one': 'one test',
    'HealthCard.services_other': '{{count}} tests',
    'HealthCard.services': 'tests',
  });
  expect(getLocalizedText('HealthCard.services', { count })).toBe(expected);
});
