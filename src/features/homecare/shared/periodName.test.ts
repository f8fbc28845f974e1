/*
 * Checks the names in Arabic and then in English; the date of a night is the morning it ends on,
 * so Friday 2026-01-16 gives Thursday to Friday.
 */
import { setTestLanguage } from '../../../../testing/setTestLanguage';
import { periodName } from './periodName';

test.each([
  ['NIGHT', '2026-01-16', 'night from Thursday to Friday', 'ليلًا بين الخميس والجمعة'],
  ['NIGHT', '2026-03-01T00:00:00', 'night from Saturday to Sunday', 'ليلًا بين السبت والأحد'],
  ['NIGHT', undefined, 'night', 'ليلًا'],
  ['MORNING', '2026-01-16', 'morning', 'صباحًا'],
  ['NOON', '2026-01-16', '', ''],
])('the name of %s on %s', async (period, date, english, arabic) => {
  // The language is switched before each call because periodName reads it at that moment.
  await setTestLanguage('ar');
  expect(periodName(period, date)).toBe(arabic);
  await setTestLanguage('en');
  expect(periodName(period, date)).toBe(english);
});
