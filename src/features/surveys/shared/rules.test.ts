import { evaluateRelation, NpsCheck } from './rules';

test.each([
  ['<', [true, false, false]],
  ['<=', [true, true, false]],
  ['=', [false, true, false]],
  ['>=', [false, true, true]],
  ['>', [false, false, true]],
  ['toString', [false, false, false]],
])('6, 7 and 8 %s 7', (relation, outcome) => {
  expect([6, 7, 8].map(answer => evaluateRelation(relation, answer, 7))).toEqual(outcome);
  expect(evaluateRelation(relation, 6, NaN)).toBe(false);
});

test.each([
  ['true', 5],
  ['false', 0],
  ['', 0],
  [undefined, 0],
])('with the survey set to %s', (value, outcome) =>
  expect(NpsCheck([{ name: 'npsEnabled', value }], 5)).toBe(outcome),
);
