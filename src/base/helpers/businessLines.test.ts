import { categoryBasedOnModule, gaActiveCategory, MODULE } from './businessLines';

// Code, what the search calls it, and its name in reports.
test.each([
  [MODULE.ZEKO, 'ZEKO', 'zeko'],
  [MODULE.AT, 'TeleConsultation', 'doctor consult'],
  [MODULE.HOMECARE, 'HomeCare', 'homecare'],
  [MODULE.AE, 'Epharmacy', 'epharmacy'],
])('%s', (code, searched, category) => {
  expect([gaActiveCategory(code), categoryBasedOnModule(searched)]).toEqual([category, category]);
});

test('what is no business line', () => {
  expect([gaActiveCategory('other'), gaActiveCategory(undefined)]).toEqual(['epharmacy', 'epharmacy']);
  expect(['Carevia', 'other', undefined].map(categoryBasedOnModule)).toEqual(['carevia', '', '']);
});
