/*
 * Checks the password rules and the form errors with tables of examples.
 */
import { passwordErrors, passwordRules } from './passwordRules';

// The numbers are positions in passwordRules, counted from 1. "Abc 123" shows that a space counts
// as a sign, and the Arabic example that Arabic digits don't meet the digit rule.
test.each([
  ['Abcdefg1!', [1, 2, 3, 4]],
  ['abcdefg1!', [1, 3, 4]],
  ['Abcdefgh!', [1, 2, 4]],
  ['Abcdefg12', [1, 2, 3]],
  ['Abc 123', [2, 3, 4]],
  ['كلمةسرية١٢٣', [1]],
  ['', []],
])('"%s" meets the rules %j', (password, expected) => {
  const metRules = passwordRules.flatMap(([, isMet], index) => (isMet(password) ? [index + 1] : []));
  expect(metRules).toEqual(expected);
});

const strongPassword = 'Abcdefg1!';

test.each([
  [true, '', '', '', 'OldPasswordError NewPasswordError confirmPasswordError'],
  [false, '', '', '', 'NewPasswordError confirmPasswordError'],
  [true, 'old', 'short', 'short', 'validation5'],
  [true, 'old', strongPassword, strongPassword.toLowerCase(), 'passwordMismatchError'],
  [true, 'old', strongPassword, strongPassword, ''],
])('a form that changes a password (%s) with "%s", "%s", "%s" has these errors: %s', (isChange, ...rest) => {
  const [current, next, repeated, expected] = rest;
  const errors = Object.values(passwordErrors({ current, next, repeated }, isChange));
  // Compares only the part after the dot, joined in the order in which the errors were added.
  expect(errors.map(text => text.split('.')[1]).join(' ')).toBe(expected);
});
