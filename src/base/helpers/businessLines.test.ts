import { categoryBasedOnModule, gaActiveCategory, gaHomepageScreenName, MODULE } from './businessLines';

// Code, what the search calls it, and its names in reports.
test.each([
  [MODULE.ZEKO, 'ZEKO', 'zeko', 'zeko homepage'],
  [MODULE.AT, 'TeleConsultation', 'doctor consult', 'doctor consult homepage'],
  [MODULE.HOMECARE, 'HomeCare', 'homecare', 'homecare homepage'],
  [MODULE.AE, 'Epharmacy', 'epharmacy', 'epharmacy homepage'],
])('%s', (code, searched, category, homePage) => {
  expect([gaActiveCategory(code), categoryBasedOnModule(searched)]).toEqual([category, category]);
  expect(gaHomepageScreenName(code)).toBe(homePage);
});

test('what is no business line', () => {
  expect([gaActiveCategory('other'), gaActiveCategory(undefined)]).toEqual(['epharmacy', 'epharmacy']);
  expect(['Carevia', 'other', undefined].map(categoryBasedOnModule)).toEqual(['carevia', '', '']);
});
