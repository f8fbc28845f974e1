import type { RequestCommand } from '@/server/network/requestRow';
import { replaceStore } from '../../../../testing/replaceStore';
import type { HospitalProfile } from '../data/profiles';
import { callFamilyMemberSuggestionsAPI } from './familySuggestions';

type LookUpParams = RequestCommand<{ mobile: string }, { body?: HospitalProfile[] }>;

const toasts = jest.fn();
const lookUp = (data?: LookUpParams) => ({ type: 'LOOK_UP', data });

/** Sets the hospital's answer to a phone number; an error makes the request fail. Returns the requested numbers. */
function mockAnswer(answer: object) {
  const numbers: string[] = [];
  replaceStore({ userReducer: { loggedInUser: {} }, epharmacy: {} }, action => {
    if (action.type !== 'LOOK_UP') {
      toasts();
      return action;
    }
    const { mobile, onSuccess, onFailure } = (action as unknown as { data: LookUpParams }).data;
    numbers.push(mobile);
    if (answer instanceof Error) onFailure?.({ errorCode: 500, data: {} } as never);
    else onSuccess?.(answer);
    return action;
  });
  return numbers;
}

beforeEach(() => {
  toasts.mockClear();
  jest.spyOn(console, 'log').mockImplementation(() => {});
});
afterEach(() => jest.restoreAllMocks());

const profiles = { body: [{ id: 'p' }] };
const origin = { screenName: 'profile' };
const context = { fromSwitchProfile: true, analyticsData: origin };
const number = { mobileNumber: '501234567', countryCode: '+971' };
test.each<[string, object, object, string, string, object]>([
  [
    'a known number',
    number,
    profiles,
    '%2B971-501234567',
    'FamilyProfileSuggestions',
    { response: profiles },
  ],
  ['an unknown number', number, { body: [] }, '%2B971-501234567', 'AddEditFamilyMember', {}],
  ['a failure', number, new Error('x'), '%2B971-501234567', 'AddEditFamilyMember', {}],
  [
    'a whole number',
    { mobileNumber: '+971-50 1&id=2' },
    {},
    '%2B971-50%201%26id%3D2',
    'AddEditFamilyMember',
    {},
  ],
])('%s opens the right screen', async (_, phone, answer, mobile, screen, params) => {
  const numbers = mockAnswer(answer);
  const navigate = jest.fn();
  await callFamilyMemberSuggestionsAPI(phone, lookUp, { navigate }, { fromZekoFlow: true }, origin);
  expect(numbers).toEqual([mobile]);
  expect(navigate.mock.calls).toEqual([[screen, { ...context, fromZekoFlow: true, ...params }]]);
  expect(toasts).toHaveBeenCalledTimes(answer instanceof Error ? 1 : 0);
});
