import { formatTileName } from './formatTileName';

jest.unmock('./preventLineBreaks');

test.each([
  ['the offer isn’t turned around', 'عروض 2+1', 'عروض \u200f\u20662+1\u2069'],
  ['the name can break', '24/7 Pharmacy', '24/7 Pharmacy'],
  [
    'an editor’s own mark and no-break space change nothing',
    'زنك \u200e50\u00a0mg',
    'زنك \u200f\u206650 mg\u2069',
  ],
])('%s: %s', (_, name, result) => expect(formatTileName(name)).toBe(result));
