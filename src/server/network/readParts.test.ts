/*
 * Reads two lists, one per person, and compares the parts that remain, or the error thrown, with
 * what each case expects. `end` turns an array into an answer and any other object into a failure.
 */
import { readParts } from './readParts';

jest.mock('./toasts', () => ({
  isSilentError: () => false,
  errorToast: jest.fn(),
  errorMessageToast: jest.fn(),
}));

const down = { errorCode: 503 };
const refused = { errorCode: 403 };
const last = { mona: ['eye'], son: ['ear'] };

test.each([
  ['one without an answer keeps its own last one', ['heart'], down, last, { mona: ['heart'], son: ['ear'] }],
  ['one that is refused is empty', ['heart'], refused, last, { mona: ['heart'] }],
  ['one that fails the first time hides no other', ['heart'], down, undefined, { mona: ['heart'] }],
  ['what is empty, and was so, stays that', [], down, { son: [] }, { mona: [], son: [] }],
  ['nobody reads that there is nothing while a part is unknown', [], down, undefined, down],
  ['a refusal takes away what another failure would leave', down, refused, { son: ['ear'] }, refused],
])('%s', async (_, mona, son, before, expected) => {
  // An empty array is still an answer, so a known empty list differs from an unknown one.
  const end = (answer: string[] | object) =>
    Array.isArray(answer) ? Promise.resolve(answer as string[]) : Promise.reject(answer);
  const parts = { mona: end(mona), son: end(son) };
  expect(await readParts(parts, before as never, String).catch(error => error)).toEqual(expected);
});
