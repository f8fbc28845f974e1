import { getLocalizedText } from '@/base/texts/text';
import { handleAuthErrorMessage, getErrorText } from './errorTexts';

const general = getLocalizedText('Button.alertMsg');
test('a login error without a text of its own has the general one', () => {
  expect(handleAuthErrorMessage({ data: { errors: [{ display_message: 'Wrong code' }] } })).toBe(
    'Wrong code',
  );
  expect(handleAuthErrorMessage({ data: { errors: [{ display_message: '' }] } })).toBe(general);
});

const silence = getLocalizedText('InternetAlert.noAnswer');
test.each<[string, number, object, string]>([
  ['as a list', 422, { message: 'Invalid', messages: ['Too young', 'No ID'] }, 'Too young\nNo ID'],
  ['as errors', 422, { errors: [{ message: 'Not yours' }] }, 'Not yours'],
  ['as the login service does', 400, { errors: [{ display_message: 'Too many codes' }] }, 'Too many codes'],
  ['as care at home does', 400, { response: { error: 'Taken' } }, 'Taken'],
  [
    'as the hospitals do',
    409,
    { issue: [{ diagnostics: '9', details: { coding: [{ display: 'Taken' }] } }] },
    'Taken',
  ],
  ['for developers', 400, { error_description: 'invalid_grant' }, general],
  ['by a page of its own', 502, {}, silence],
  ['by a page, since a file is too large', 413, {}, getLocalizedText('Failure.tooLarge')],
])('a service refuses %s', (_, errorCode, data, expected) => {
  expect(getErrorText({ errorCode, data })).toBe(expected);
});
