import { getLocalizedText } from '@/base/texts/text';
import { handleAuthErrorMessage, getErrorText } from './errorTexts';

const generalText = getLocalizedText('Button.alertMsg');
test('a login error without a text shows the general one', () => {
  expect(handleAuthErrorMessage({ data: { errors: [{ display_message: 'Wrong code' }] } })).toBe(
    'Wrong code',
  );
  expect(handleAuthErrorMessage({ data: { errors: [{ display_message: '' }] } })).toBe(generalText);
});

const noAnswerText = getLocalizedText('InternetAlert.noAnswer');
test.each<[string, number, object, string]>([
  ['as a list', 422, { message: 'Invalid', messages: ['Too young', 'No ID'] }, 'Too young\nNo ID'],
  ['as errors', 422, { errors: [{ message: 'Not yours' }] }, 'Not yours'],
  ['as the login service does', 400, { errors: [{ display_message: 'Too many codes' }] }, 'Too many codes'],
  ['as home care does', 400, { response: { error: 'Taken' } }, 'Taken'],
  [
    'as the hospitals do',
    409,
    { issue: [{ diagnostics: '9', details: { coding: [{ display: 'Taken' }] } }] },
    'Taken',
  ],
  ['with a text instead of a coding', 422, { issue: [{ details: { text: 'Too young' } }] }, 'Too young'],
  ['and is overloaded', 503, { message: 'Closed until 9 AM' }, 'Closed until 9 AM'],
  ['because it has crashed', 500, { timestamp: 1767, message: 'could not execute SQL' }, noAnswerText],
  ['through a proxy', 504, { message: 'Endpoint request timed out' }, noAnswerText],
  ['with a text for developers', 400, { error_description: 'invalid_grant' }, generalText],
  ['with an HTML page', 502, {}, noAnswerText],
  ['with an HTML page, because a file is too large', 413, {}, getLocalizedText('Failure.tooLarge')],
])('the user sees the right text when a service refuses %s', (_, errorCode, data, expected) => {
  expect(getErrorText({ errorCode, data })).toBe(expected);
});
