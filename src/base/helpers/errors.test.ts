/*
 * Feeds error bodies of many shapes, including malformed ones, to the functions that turn a failed
 * request into a text or into records. The text functions prefer the first issue and fall back to
 * message fields, whereas the record functions read nothing but issues. The general error text is
 * registered before each test, so a result equal to it means that the body had no readable text.
 */
import { showTexts } from '@/base/texts/text';
import {
  handleErrorMessage,
  handleErrorMessageAndGetData,
  handleErrorMessageAndGetDataForMultipleBooking,
  handleErrorMessageAndGetSupportNumber,
  isNotGenericAPIResponse,
  getRefusalText,
  type ErrorBody,
  type Issue,
} from './errors';

const coding = [{ code: 'C', display: 'T' }];
/**
 * The support number comes second, so it has to be found by its URL; `slice(0, 1)` below leaves a
 * list without it.
 */
const extension = [
  { url: 'Other', valueString: '1' },
  { url: 'Support_Number', valueString: '800' },
];
const fallback = 'Something went wrong';

// Repeated for each test because one of them switches to Arabic.
beforeEach(() => showTexts('en', { 'Button.alertMsg': fallback }));

// Each error body with its text, and with its text if only `message` is read.
test.each<[string, unknown, string | undefined, string | undefined]>([
  ['no body', undefined, fallback, fallback],
  ['a body that is a text', 'Bad gateway', fallback, fallback],
  ['a coding', { issue: [{ details: { coding }, diagnostics: 'G' }], message: 'M' }, 'T', 'T'],
  ['an empty coding list', { issue: [{ details: { coding: [] }, diagnostics: 'G' }] }, 'G', 'G'],
  ['an issue without any text', { issue: [{}], message: 'M' }, undefined, undefined],
  ['a damaged issue', { issue: [null] }, undefined, undefined],
  ['no issue but a message', { issue: [], message: 'M' }, 'M', 'M'],
  ['a message in each language', { message: { en: 'M', ar: 'ر' } }, 'M', 'M'],
  ['a message that is no text', { message: { code: 7 } }, fallback, fallback],
  ['several messages', { messages: ['A', 'B'], message: 'M' }, 'A,B', 'M'],
  ['what the login service writes', { message: '', error_description: 'D' }, 'D', fallback],
  ['an error list', { message: '', errors: [{ message: 'E' }] }, 'E', fallback],
  ['an empty error list', { message: '', errors: [] }, fallback, fallback],
])('the text of %s', (_, body, text, shortText) => {
  const data = body as ErrorBody;
  // An issue ends the search even without a text, so `[null]` gives undefined and not the general
  // text. An empty `message` counts as missing and lets `error_description` or `errors` follow,
  // but `{ code: 7 }` is present and unreadable, which gives the general text.
  expect(handleErrorMessage({ data })).toBe(text);
  // `messageOnly` takes effect after the issue has been looked for, so a coding still yields "T",
  // while "A,B" becomes "M".
  expect(handleErrorMessage({ data }, { messageOnly: true })).toBe(shortText);
});

test('an English reason is shown on an Arabic page if there is no Arabic one', () => {
  showTexts('ar', { 'Button.alertMsg': 'حدث خطأ' });
  // The null under `ar` is skipped and `en` is read next; the general Arabic text would appear
  // only if both were unreadable.
  expect(getRefusalText({ data: { message: { en: 'Too young', ar: null } } as never })).toBe('Too young');
});

test.each<[string, Issue, object[], object[], object[]]>([
  [
    'a coding',
    { details: { coding }, diagnostics: 'G', extension },
    [{ errorCode: 459, title: 'C', message: 'T' }],
    [{ errorCode: 459, title: 'C', message: 'T', diagnostics: 'G' }],
    [{ errorCode: 459, title: 'C', message: 'T', supportNumber: '800' }],
  ],
  [
    'a coding without a support number',
    { details: { coding }, extension: extension.slice(0, 1) },
    [{ errorCode: 459, title: 'C', message: 'T' }],
    [{ errorCode: 459, title: 'C', message: 'T' }],
    [{ errorCode: 459, title: 'C', message: 'T', supportNumber: '' }],
  ],
  [
    'no coding',
    { diagnostics: 'G', extension },
    [{ errorCode: 459, title: '', message: 'G' }],
    [{ errorCode: 459, title: '', message: 'G' }],
    [{ errorCode: 459, title: '', message: 'G' }],
  ],
])('the records of an issue with %s', (_, issue, plain, booking, support) => {
  const error = { errorCode: 459, data: { issue: [issue] } };
  expect(handleErrorMessageAndGetData(error)).toEqual(plain);
  // `toEqual` ignores undefined properties, so the second row passes although its record has a
  // `diagnostics` key without a value.
  expect(handleErrorMessageAndGetDataForMultipleBooking(error)).toEqual(booking);
  // Extra fields are added only beside a coding: the last row has a support number in its
  // extensions, yet its record has none.
  expect(handleErrorMessageAndGetSupportNumber(error)).toEqual(support);
  expect(handleErrorMessageAndGetData({ errorCode: 500, data: { message: 'M' } })).toEqual([]);
});

test('an answer of the service is distinguished from a request without an answer', () => {
  expect([{ data: { message: 'M' } }, { data: {} }, {}, undefined].map(isNotGenericAPIResponse)).toEqual([
    true,
    false,
    false,
    false,
  ]);
});
