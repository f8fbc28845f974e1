import { fetchLists } from './fetchLists';

jest.mock('./toasts', () => ({
  isSilentError: () => false,
  errorToast: jest.fn(),
  errorMessageToast: jest.fn(),
}));

const down = { errorCode: 503 };
const refused = { errorCode: 403 };
const lastLists = { mona: ['eye'], son: ['ear'] };

test.each([
  [
    'a list without an answer keeps its last one',
    ['heart'],
    down,
    lastLists,
    { mona: ['heart'], son: ['ear'] },
  ],
  ['a refused list is left out', ['heart'], refused, lastLists, { mona: ['heart'] }],
  [
    'a failed first request for a list doesn’t hide the others',
    ['heart'],
    down,
    undefined,
    { mona: ['heart'] },
  ],
  ['a list that was empty before stays empty after a failure', [], down, { son: [] }, { mona: [], son: [] }],
  ['the request fails if one list is unknown and the others are empty', [], down, undefined, down],
  [
    'a refusal counts more than another failure, and removes the last list',
    down,
    refused,
    { son: ['ear'] },
    refused,
  ],
])('%s', async (_, mona, son, last, expected) => {
  const createRequest = (answer: string[] | object) =>
    Array.isArray(answer) ? Promise.resolve(answer as string[]) : Promise.reject(answer);
  const parts = { mona: createRequest(mona), son: createRequest(son) };
  expect(await fetchLists(parts, last as never, String).catch(error => error)).toEqual(expected);
});
