/*
 * Compares addresses before and after the language is added.
 */
import { addLanguage } from './addLanguage';

// The parameter goes before the fragment, and commas stay unencoded.
test.each([
  ['https://site/room', 'https://site/room?language=ar'],
  ['https://site/room?items=a,b#call', 'https://site/room?items=a,b&language=ar#call'],
  ['https://site/terms?language=en', 'https://site/terms?language=en'],
])('the address %s becomes %s for Arabic', (address, expected) =>
  expect(addLanguage(address, 'ar')).toBe(expected),
);
