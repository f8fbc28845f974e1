import { showTexts } from '@/base/texts/text';
import {
  handleErrorMessage,
  handleErrorMessageAndGetSupportNumber,
  isNotGenericAPIResponse,
  type ErrorBody,
  type Issue,
} from './errors';

const coding = [{ code: 'C', display: 'T' }];
const extension = [
  { url: 'Other', valueString: '1' },
  { url: 'Support_Number', valueString: '800' },
];
const fallback = 'Something went wrong';

beforeEach(() => showTexts('en', { 'Button.alertMsg': fallback }));

// Each error body with its text, and with its text for the screens that read `message` only.
test.each<[string, unknown, string | undefined, string | undefined]>([
  ['no body', undefined, fallback, fallback],
  ['a body that is a text', 'Bad gateway', fallback, fallback],
  ['a coding', { issue: [{ details: { coding }, diagnostics: 'G' }], message: 'M' }, 'T', 'T'],
  ['an empty coding list', { issue: [{ details: { coding: [] }, diagnostics: 'G' }] }, 'G', 'G'],
  ['an issue without any text', { issue: [{}], message: 'M' }, undefined, undefined],
  ['a damaged issue', { issue: [null] }, undefined, undefined],
  ['no issue but a message', { issue: [], message: 'M' }, 'M', 'M'],
  ['several messages', { messages: ['A', 'B'], message: 'M' }, 'A,B', 'M'],
  ['what the login service writes', { message: '', error_description: 'D' }, 'D', fallback],
  ['an error list', { message: '', errors: [{ message: 'E' }] }, 'E', fallback],
  ['an empty error list', { message: '', errors: [] }, fallback, fallback],
])('the text of %s', (_, body, text, shortText) => {
  const data = body as ErrorBody;
  expect(handleErrorMessage({ data })).toBe(text);
  expect(handleErrorMessage({ data }, { messageOnly: true })).toBe(shortText);
});

test.each<[string, Issue, object]>([
  [
    'a coding',
    { details: { coding }, diagnostics: 'G', extension },
    { title: 'C', message: 'T', supportNumber: '800' },
  ],
  [
    'a coding without a support number',
    { details: { coding }, extension: extension.slice(0, 1) },
    { title: 'C', message: 'T', supportNumber: '' },
  ],
  ['no coding', { diagnostics: 'G', extension }, { title: '', message: 'G' }],
])('the record of an issue with %s', (_, issue, record) => {
  const error = { errorCode: 459, data: { issue: [issue] } };
  expect(handleErrorMessageAndGetSupportNumber(error)).toEqual([{ errorCode: 459, ...record }]);
  expect(handleErrorMessageAndGetSupportNumber({ errorCode: 500, data: { message: 'M' } })).toEqual([]);
});

test('an answer of the service is told from a request that got none', () => {
  expect([{ data: { message: 'M' } }, { data: {} }, {}, undefined].map(isNotGenericAPIResponse)).toEqual([
    true,
    false,
    false,
    false,
  ]);
});
