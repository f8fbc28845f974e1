import type { ApiError } from '@/server/network/send';
import { matchIssueCodes } from './matchIssueCodes';

const coding = (code: string, display = '') => ({ code, display });
const issue = (...codings: object[]) => ({ details: { coding: codings } });
const refusal = (...issues: object[]) => ({ errorCode: 400, data: { issue: issues } }) as unknown as ApiError;

test('the order of the given codes decides; the first issue has the texts to show, the last one the codes', () => {
  const error = refusal(issue(coding('Sorry', 'B is wrong')), issue(coding('B', '5002'), coding('A')));
  expect(matchIssueCodes(error, ['A', 'B']).code).toBe('A');
  expect(matchIssueCodes(error, ['C', 'B'])).toEqual({
    code: 'B',
    coding: { code: 'B', display: '5002' },
    title: 'Sorry',
    message: 'B is wrong',
  });
  expect(matchIssueCodes(error, ['Sorry']).code).toBeUndefined();
});

test('a single issue has no title to show, so there is a general one', () => {
  const { title, message } = matchIssueCodes(refusal(issue(coding('B', 'B is wrong'))), ['B']);
  expect([title, message]).toEqual(['Personal details', 'B is wrong']);
});

test.each([
  ['another failure', { ...refusal(issue(coding('A'))), errorCode: 500 }],
  ['no body', { errorCode: 400 }],
  ['a body of another kind', { errorCode: 400, data: { message: 'No' } }],
  ['an issue without codings', refusal({})],
  ['an empty list', refusal()],
])('%s names no code', (_, error) =>
  expect(matchIssueCodes(error as ApiError, ['A'])).toEqual({ title: '', message: '' }),
);
