import { getLocalizedText } from '@/base/texts/text';
import { handleAuthErrorMessage, handleErrorMessage } from './errorTexts';

const general = getLocalizedText('Button.alertMsg');
const coded = { details: { coding: [{ code: 'SLOT_TAKEN', display: 'This slot is taken' }] } };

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

test('a login error without a text of its own has the general one', () => {
  expect(handleAuthErrorMessage({ data: { errors: [{ display_message: 'Wrong code' }] } })).toBe(
    'Wrong code',
  );
  expect(handleAuthErrorMessage({ data: { errors: [{ display_message: '' }] } })).toBe(general);
});
