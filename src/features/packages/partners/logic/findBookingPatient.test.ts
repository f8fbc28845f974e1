/*
 * Checks how the search deals with lists that answer, fail or never finish, by giving each mocked
 * family member one of these behaviours.
 */
import { findBookingPatient } from './findBookingPatient';

/**
 * The `mock` prefix is needed: Jest hoists `jest.mock` and lets its factories use outer variables
 * only with such names.
 */
const mockLists: Record<string, object[] | 'down' | 'slow'> = {};
jest.mock('@/base/store/store', () => ({
  store: {
    getState: () => ({
      userReducer: {
        loggedInUser: { userProfileList: Object.keys(mockLists).map(id => ({ resource: { id } })) },
      },
    }),
  },
}));
jest.mock('@/features/appointments/data/packageBookings', () => ({}));
jest.mock('@/server/network/useQuery', () => ({}));
jest.mock('@/server/network/sendRequest', () => ({
  sendRequest(_: unknown, { params }: { params: { user_id: string } }) {
    const list = mockLists[params.user_id]!;
    // Never settles, so the first case passes only if a match resolves without waiting for the
    // other lists.
    if (list === 'slow') return new Promise(() => {});
    return list === 'down' ? Promise.reject({ errorCode: 503 }) : Promise.resolve(list);
  },
}));

test.each([
  [
    'the one whose list contains it, even if other lists can’t be loaded',
    { mona: 'down', son: [{ id: 7 }], baby: 'slow' },
    'son',
  ],
  ['undefined if no list contains it', { mona: [{ id: 70 }], son: [] }, undefined],
  ['unknown if a list that may contain it can’t be loaded', { mona: 'down', son: [] }, { errorCode: 503 }],
] as const)('the patient of a booking is %s', async (_, lists, expected) => {
  for (const id of Object.keys(mockLists)) delete mockLists[id];
  Object.assign(mockLists, lists);
  // The rejection becomes a value, so one assertion covers both outcomes.
  expect(await findBookingPatient({ id: '7' }).catch(error => error)).toEqual(expected);
});
