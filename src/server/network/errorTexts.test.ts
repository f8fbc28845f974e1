import { getLocalizedText, type TextKey } from '@/base/texts/text';
import { handleAuthErrorMessage, getErrorText } from './errorTexts';
import { get } from './send';

const generalText = getLocalizedText('Button.alertMsg');
test('a login error without a text shows the general one', () => {
  expect(handleAuthErrorMessage({ data: { errors: [{ display_message: 'Wrong code' }] } })).toBe(
    'Wrong code',
  );
  expect(handleAuthErrorMessage({ data: { errors: [{ display_message: '' }] } })).toBe(generalText);
});

const serviceFailedText = getLocalizedText('InternetAlert.serviceFailed');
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
  ['because it has crashed', 500, { timestamp: 1767, message: 'could not execute SQL' }, serviceFailedText],
  ['through a proxy', 504, { message: 'Endpoint request timed out' }, serviceFailedText],
  ['with a text for developers', 400, { error_description: 'invalid_grant' }, generalText],
  ['with an HTML page', 502, {}, serviceFailedText],
  ['with an HTML page, because a file is too large', 413, {}, getLocalizedText('Failure.tooLarge')],
])('the user sees the right text when a service refuses %s', (_, errorCode, data, expected) => {
  expect(getErrorText({ errorCode, data })).toBe(expected);
});

/** A request to which no response arrives until the app gives up. */
const neverRespond: typeof fetch = (_, init) =>
  new Promise((_resolve, reject) => init!.signal!.addEventListener('abort', reject));

test.each<[string, typeof fetch, TextKey]>([
  ['can’t be sent', () => Promise.reject(new TypeError('Failed to fetch')), 'InternetAlert.noAnswer'],
  ['gets no response', neverRespond, 'InternetAlert.noAnswer'],
  // For example the sign-in page of a hotel's network.
  ['gets another page', async () => new Response('<html>'), 'InternetAlert.noAnswer'],
  ['reaches a busy server', async () => new Response('', { status: 503 }), 'InternetAlert.serviceFailed'],
])(
  'the user is asked to check the connection unless the server has failed: a request %s',
  async (_, send, text) => {
    jest.spyOn(globalThis, 'fetch').mockImplementation(send);
    const failure = get('https://server/visits').catch(getErrorText);
    await jest.advanceTimersByTimeAsync(60_000);
    expect(await failure).toBe(getLocalizedText(text));
  },
);
