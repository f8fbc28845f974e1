import { fillHandle } from '@/base/store/handle';
import { callFamilyMemberSuggestionsAPI } from './familySuggestions';
import { setCommandSender } from './sendCommand';
import { addToWishList } from './wishList';

const dispatch = jest.fn();
const command = () => {};
const reload = () => {};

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
  const epharmacy = { getUserZone: { data: { data: [1], additionalInfo: [{ id: 1 }] } } };
  fillHandle({ dispatch, getState: () => ({ epharmacy }) } as any, {} as any);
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

test.each<[string, unknown, unknown, number, unknown[]]>([
  ['added', { body: { message: 'Saved' } }, { items: ['i'] }, 1, [[{ wishListItems: ['i'] }]]],
  ['added, but not loaded again', { body: { message: 'Saved' } }, new Error('x'), 1, []],
  ['not added', new Error('x'), { items: [] }, 0, []],
])('a product is %s', async (_, added, loaded, toasts, lists) => {
  const sent = answering(
    new Map([
      [command, added],
      [reload, loaded],
    ]),
  );
  const openDialog = jest.fn();
  const setWishList = jest.fn();
  await addToWishList('s', 'u', command, reload, undefined, openDialog, setWishList);
  expect(sent[0]).toMatchObject({ params: { sku: ['s'], userId: 'u', zones: [{ id: 1 }] } });
  const reloaded = expect.objectContaining({ userId: 'u', wishlist_type: 'AE' });
  expect(sent[1]).toEqual(toasts ? { param: reloaded } : undefined);
  expect([openDialog.mock.calls.length, setWishList.mock.calls]).toEqual([toasts, lists]);
});
