/*
 * Checks the comparison of scores and the setting that enables the survey.
 */
import { evaluateRelation, NpsCheck } from './rules';

test.each([
  ['<', [true, false, false]],
  ['<=', [true, true, false]],
  ['=', [false, true, false]],
  ['>=', [false, true, true]],
  ['>', [false, false, true]],
  ['toString', [false, false, false]],
])('whether the answers 6, 7 and 8 are %s 7', (relation, expected) => {
  expect([6, 7, 8].map(answer => evaluateRelation(relation, answer, 7))).toEqual(expected);
  // `findPage` gets NaN from `parseFloat` if a value isn't numeric, and such a condition must
  // never be fulfilled.
  expect(evaluateRelation(relation, 6, NaN)).toBe(false);
});

test.each([
  ['true', 5],
  ['false', 0],
  ['', 0],
  [undefined, 0],
])('with the setting %s the survey returns %s', (value, expected) =>
  expect(NpsCheck([{ name: 'npsEnabled', value }], 5)).toBe(expected),
);
