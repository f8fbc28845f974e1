/*
 * Round-trips page values through JSON text, with undefined and null kept apart.
 */
import { fromPageText, toPageText } from './pageText';

test.each([
  ['an empty choice', [['clinic', undefined]]],
  ['a lens for one eye only', [['lenses', [undefined, '-2.00']]]],
  ['a choice of “none”', [['card', null]]],
  ['a time', [['time', new Date('2026-12-24T08:00:00Z')]]],
])('a stored page gets the same value back: %s', (_, values) => {
  // `toStrictEqual` also tells a gap in an array from undefined, which `toEqual` doesn't.
  expect(fromPageText(toPageText({ kept: values }))).toStrictEqual({ kept: values });
});
