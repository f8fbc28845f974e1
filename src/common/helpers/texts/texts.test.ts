/*
 * Holds the text helpers to exact results in Latin and Arabic script: capitals, the grouping of
 * phone numbers, and what a search removes or cuts.
 */
import { capitalizeFirstLetter, capitalizeName, convertStringtoTitleCase, toCamelCase } from './capitals';
import { mobileNumberFormatter } from './phone';
import { ESCAPE_CHAR, SEARCH_API_REGEX, truncate } from './search';

/**
 * The table below names its function by key, so the name also appears in the title of a failing
 * case.
 */
const both = { capitalizeFirstLetter, capitalizeName, convertStringtoTitleCase, toCamelCase };

// Repeated spaces shrink to one in `capitalizeName`, which also raises letters after "-" and an
// apostrophe, while `toCamelCase` leaves a space at the end.
test.each<[keyof typeof both, string | undefined, string]>([
  ['capitalizeFirstLetter', 'twice a Day', 'Twice a Day'],
  ['capitalizeName', "MARY-ann  o'neil", "Mary-Ann O'Neil"],
  ['capitalizeName', 'محمد علي', 'محمد علي'],
  ['convertStringtoTitleCase', 'MORNING slot', 'Morning Slot'],
  ['toCamelCase', 'pending verification', 'Pending Verification '],
  ['toCamelCase', undefined, ''],
  ['capitalizeName', undefined, ''],
])('%s of %j is %j', (name, text, result) => expect(both[name](text)).toBe(result));

// Digits after the calling code are grouped as 2-3-4 while they last: 5012 gives 50-12, but 501
// stays whole. A number with no "-" comes back unchanged.
test.each([
  ['+971-501234567', '+971 50-123-4567'],
  ['+971- 5012 ', '+971 50-12'],
  ['+971-501', '+971 501'],
  ['+971-50-123-4567', '+971 50-123-4567'],
  ['0501234567', '0501234567'],
  [undefined, undefined],
])('the number %s is shown as %s', (text, shown) => expect(mobileNumberFormatter(text)).toBe(shown));

test('what a search sends and marks keeps the words of both languages', () => {
  expect('  «فيتامين د» (1000 IU)!? '.replace(SEARCH_API_REGEX, '').trim()).toBe('فيتامين د 1000 IU');
  // Left as it is, the open "[" would make the `RegExp` constructor throw.
  expect(() => new RegExp('vit (c) [1+'.replace(ESCAPE_CHAR, ''))).not.toThrow();
  // A number is cut as text, and an emoji joined from several characters survives when the text is
  // within the limit.
  expect([truncate(123456, 5), truncate('👩‍⚕️ab', 30), truncate(undefined, 5)]).toEqual(['12345', '👩‍⚕️ab', '']);
});
