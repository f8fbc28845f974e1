import { setTestLanguage } from '../../../testing/setTestLanguage';
import { addBullet } from './addBullet';

// The first character with a direction decides on which side a line begins. A name between marks doesn't count.
it.each([
  ['ar', '\u200f•  \u206824-hour urine\u2069'],
  ['en', '•  \u206824-hour urine\u2069'],
] as const)('the bullet of an English name is where lines begin (%s)', async (language, expected) => {
  await setTestLanguage(language);
  expect(addBullet('24-hour urine')).toBe(expected);
});
