/*
 * Runs the form validators over tables of inputs and expected results. Each address goes through
 * both e-mail checks, so a row shows where the stricter one differs. The language is shared state,
 * so the test that changes it sets it back.
 */
import { setTestLanguage } from '../../../testing/setTestLanguage';
import {
  checkIfStringContainsSpecialChar,
  isEmailAddressIsValid,
  isNameValid,
  isRelationshipGenderValid,
  isValidEmail,
  isValidMobileNumber,
} from './validators';

// Each address, whether it is valid, and whether it passes the stricter check.
test.each([
  ['a.b@c.ae', true, true],
  ['Sara.Ali@Example.COM', true, true],
  ['sara+home@example.com', true, false],
  ['"sara ali"@example.com', true, false],
  ['sara@[10.0.0.1]', true, false],
  ['sara@mail-1.example.co.uk', true, true],
  ['sara ali@example.com', false, false],
  ['sara..ali@example.com', false, false],
  ['sara@example.c', false, false],
  ['sara@example', false, false],
  ['sara@example.com ', false, false],
])('%s', (address, isValid, isPlain) => {
  expect(isEmailAddressIsValid(address).isValid).toBe(isValid);
  expect(isValidEmail(address).isValid).toBe(isPlain);
});

// Each text is long and fails only after much of it has matched, which is where a pattern with
// ambiguous repeats would backtrack for a long time.
test.each([
  `${'a'.repeat(50_000)}!`,
  `a@${'a.'.repeat(25_000)}!`,
  `a@${'a-'.repeat(25_000)}`,
  '"@'.repeat(25_000),
])('a malicious address is rejected quickly: %.10s', address => {
  const start = process.cpuUsage();
  expect([isEmailAddressIsValid(address).isValid, isValidEmail(address).isValid]).toEqual([false, false]);
  // `cpuUsage` counts microseconds, so both checks together may take one second of computing.
  // Waiting for other processes doesn't count.
  expect(process.cpuUsage(start).user / 1000).toBeLessThan(1000);
});

test('the error message is in the user’s language', async () => {
  expect(isEmailAddressIsValid('').errorMessage).toBe('Enter your e-mail address');
  await setTestLanguage('ar');
  // The text is looked up at each call, so the same function now answers in Arabic.
  expect(isEmailAddressIsValid('').errorMessage).toBe('أدخل بريدك الإلكتروني');
  await setTestLanguage('en');
});

test.each([
  ['', 'empty'],
  [undefined, 'empty'],
  ['Al-Sayed Jr. _', ''],
  ["O'Neill", ''],
  // With the apostrophe that phone keyboards insert.
  ['D’Souza', ''],
  ['R2', 'invalid'],
  ['سارة', 'invalid'],
])('the name %s is checked', (name, errorMessageName) =>
  expect(isNameValid(name, 'empty', 'invalid')).toEqual({ isValidName: !errorMessageName, errorMessageName }),
);

// A value that is still missing passes. `Cousin` has no entry to compare with and fails, as does
// `son`, since the lookup is case-sensitive.
test.each([
  ['Son', 'Male', true],
  ['Son', 'Female', false],
  ['Son', '', true],
  [undefined, 'Female', true],
  ['Cousin', 'Male', false],
  ['son', 'Male', false],
])('the relationship %s fits the gender %s: %s', (relationship, gender, isValid) =>
  expect(isRelationshipGenderValid(relationship, gender)).toBe(isValid),
);

// The Gulf codes take an optional 0, then 5 and eight digits, so `5012345678` is one digit too
// long. Other codes take 6 to 14 digits.
test.each([
  ['+971', '501234567', true],
  ['+971', '0501234567', true],
  ['+966', '551234567', true],
  ['+971', '41234567', false],
  ['+971', '5012345678', false],
  ['+91', '9876543210', true],
  ['+91', '98765', false],
  ['+91', '98765 43210', false],
])('the mobile number %s %s is valid: %s', (callingCode, number, isValid) =>
  expect(isValidMobileNumber(callingCode, number)).toBe(isValid),
);

test('full stops, spaces and Arabic letters are not special characters', () => {
  expect(['Dr. Sara', 'مريم 12'].map(checkIfStringContainsSpecialChar)).toEqual([false, false]);
  expect(['Sara;', 'a\\b', 'a-b', 'a b?'].map(checkIfStringContainsSpecialChar)).not.toContain(false);
});
