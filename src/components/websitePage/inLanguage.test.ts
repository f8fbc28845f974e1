/*
 * Checks where the language parameter is put into an address.
 */
import { inLanguage } from './inLanguage';

// An address that names English keeps it.
test.each([
  ['https://site/room', 'https://site/room?language=ar'],
  ['https://site/room?items=a,b#call', 'https://site/room?items=a,b&language=ar#call'],
  ['https://site/terms?language=en', 'https://site/terms?language=en'],
])('%s in Arabic is %s', (address, expected) => expect(inLanguage(address, 'ar')).toBe(expected));
