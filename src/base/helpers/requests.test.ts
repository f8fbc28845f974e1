import { holdState } from '../../../testing/held';
import { callFamilyMemberSuggestionsAPI } from '@/features/person/logic/familySuggestions';
import { setCommandSender } from './sendCommand';

const dispatch = jest.fn();
const command = () => {};

/** What the server answers to each command; an error is thrown. */
function answering(answers: Map<unknown, unknown>) {
  const sent: unknown[] = [];
  setCommandSender(async (asked, options) => {
    sent.push(options);
    const answer = answers.get(asked);
    if (answer instanceof Error) throw answer;
    return answer;
  });
  return sent;
}

beforeEach(() => {
  dispatch.mockClear();
  jest.spyOn(console, 'log').mockImplementation(() => {});
  holdState({}, dispatch);
});
afterEach(() => jest.restoreAllMocks());

const profiles = { body: [{ id: 'p' }] };
const context = { fromSwitchProfile: true, analyticsData: 'a' };
const number = { mobileNumber: '501234567', countryCode: '+971' };
test.each<[string, any, any, string, string, object]>([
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
])('%s leads to one screen', async (_, phone, answer, mobile, screen, params) => {
  const sent = answering(new Map([[command, answer]]));
  const navigate = jest.fn();
  await callFamilyMemberSuggestionsAPI(phone, command, { navigate }, { fromZekoFlow: true }, 'a');
  expect(sent).toEqual([{ mobile }]);
  expect(navigate.mock.calls).toEqual([[screen, { ...context, fromZekoFlow: true, ...params }]]);
  expect(dispatch).toHaveBeenCalledTimes(answer instanceof Error ? 1 : 0);
});
