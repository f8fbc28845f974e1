/*
 * Pins down which text a failed call yields: the order in which the fields of an answer are tried,
 * and when the general text steps in. It also covers the row built for error tables and the check
 * for special characters.
 */
import { getLocalizedText } from '@/common/texts/text';
import {
  checkIfStringContainsSpecialChar,
  handleAuthErrorMessage,
  handleErrorMessage,
  handleErrorMessageAndGetData,
} from './errorTexts';

const general = getLocalizedText('Button.alertMsg');
const coded = { details: { coding: [{ code: 'SLOT_TAKEN', display: 'This slot is taken' }] } };

// An issue goes before a message. An empty message still beats 'y', because `??` passes over only
// null and undefined. An issue without any text gives undefined, not the general text.
test.each<[object | undefined, string | undefined]>([
  [undefined, general],
  [{ errorCode: 500 }, general],
  [{ data: {} }, general],
  [{ data: { message: 'x', error_description: 'y' } }, 'x'],
  [{ data: { message: '', error_description: 'y' } }, ''],
  [{ data: { issue: [coded], message: 'x' } }, 'This slot is taken'],
  [{ data: { issue: [{ diagnostics: 'z' }] } }, 'z'],
  [{ data: { issue: [{}] } }, undefined],
])('the text of %j is %j', (error, text) => {
  expect(handleErrorMessage(error)).toBe(text);
});

test('the first issue by code, for tables of errors', () => {
  expect(handleErrorMessageAndGetData({ errorCode: 409, data: { issue: [coded] } })).toEqual([
    { errorCode: 409, title: 'SLOT_TAKEN', message: 'This slot is taken' },
  ]);
  expect(handleErrorMessageAndGetData({ errorCode: 409, data: { issue: [{ diagnostics: 'z' }] } })).toEqual([
    { errorCode: 409, title: '', message: 'z' },
  ]);
  expect(handleErrorMessageAndGetData({ data: {} })).toEqual([]);
});

// Here `||` decides, so an empty text does fall back.
test('a login error without a text of its own has the general one', () => {
  expect(handleAuthErrorMessage({ data: { errors: [{ display_message: 'Wrong code' }] } })).toBe(
    'Wrong code',
  );
  expect(handleAuthErrorMessage({ data: { errors: [{ display_message: '' }] } })).toBe(general);
});

// Letters of any script, digits, spaces and the full stop pass; the last row is a single
// backslash.
test.each([
  ['a.b', false],
  ['مريم 12', false],
  ['a-b', true],
  ['a b?', true],
  ['\\', true],
])('%s has a special character: %s', (text, has) => {
  expect(checkIfStringContainsSpecialChar(text)).toBe(has);
});
