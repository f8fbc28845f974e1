/*
 * Writes kept values as text and reads them back, mostly ones that plain JSON would change.
 */
import { fromLeftText, toLeftText } from './leftText';

test.each([
  ['what nobody had chosen yet', [['clinic', undefined]]],
  ['a lens for one eye only', [['lenses', [undefined, '-2.00']]]],
  ['what was chosen to be none', [['card', null]]],
  ['a moment', [['time', new Date('2026-12-24T08:00:00Z')]]],
])('it comes back as it was: %s', (_, kept) => {
  // The strict comparison also tells a hole in an array from undefined.
  expect(fromLeftText(toLeftText({ kept }))).toStrictEqual({ kept });
});
