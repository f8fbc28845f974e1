import { ESCAPE_CHAR, SEARCH_API_REGEX, truncate } from './searchTexts';

it.each([
  ['methotrexate 2,5', 'methotrexate 2,5'],
  ['ميثوتريكسات ٢٫٥', 'ميثوتريكسات ٢٫٥'],
  ['ميثوتريكسات 2،5', 'ميثوتريكسات 2،5'],
  ['metformin 50/1000', 'metformin 50/1000'],
  ['vitamin D 50,000 IU', 'vitamin D 50000 IU'],
])('a search for "%s" keeps its numbers', (text, expected) =>
  expect(text.replace(SEARCH_API_REGEX, '')).toBe(expected),
);

test('search texts keep the letters of both languages, and can be used in a pattern', () => {
  expect('  «فيتامين د» (1000 IU)!? '.replace(SEARCH_API_REGEX, '').trim()).toBe('فيتامين د 1000 IU');
  expect(() => new RegExp('vit (c) [1+'.replace(ESCAPE_CHAR, ''))).not.toThrow();
  expect([truncate(123456, 5), truncate('👩‍⚕️ab', 30), truncate(undefined, 5)]).toEqual(['12345', '👩‍⚕️ab', '']);
});
