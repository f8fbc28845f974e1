/*
 * Checks that a business line has the same report category whether it is found by its code or by
 * its name in the global search.
 */
import { categoryBasedOnModule, gaActiveCategory, gaHomepageScreenName, MODULE } from './businessLines';

// The code, the name in the global search, and the names in reports.
test.each([
  [MODULE.ZEKO, 'ZEKO', 'zeko', 'zeko homepage'],
  [MODULE.AT, 'TeleConsultation', 'doctor consult', 'doctor consult homepage'],
  [MODULE.HOMECARE, 'HomeCare', 'homecare', 'homecare homepage'],
  [MODULE.AE, 'Epharmacy', 'epharmacy', 'epharmacy homepage'],
])('%s', (code, searchType, category, homePage) => {
  // Codes are compared directly, but search names are compared with translated texts, so these
  // names must match the current language.
  expect([gaActiveCategory(code), categoryBasedOnModule(searchType)]).toEqual([category, category]);
  expect(gaHomepageScreenName(code)).toBe(homePage);
});

// "Carevia" isn't in the list of lines and gets its category from a separate check.
test('unknown codes count as pharmacy, and unknown search types have no category', () => {
  expect([gaActiveCategory('other'), gaActiveCategory(undefined)]).toEqual(['epharmacy', 'epharmacy']);
  expect(['Carevia', 'other', undefined].map(categoryBasedOnModule)).toEqual(['carevia', '', '']);
});
