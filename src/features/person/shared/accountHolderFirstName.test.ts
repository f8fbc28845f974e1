import { emptyLoggedInUser } from '@/base/store/slices/user';
import type { RootState } from '@/base/store/state';
import { accountHolderFirstName } from './accountHolderFirstName';

test.each([
  ['the profile', [{ text: 'FATIMA ZAHRA SAEED', given: ['FATIMA', 'ZAHRA'] }], 'Fatima Zahra'],
  ['the account, until the profile has been read', [], 'Fatima'],
])('greetings don’t shout a name that a hospital keeps in capitals, from %s', (_, name, firstName) => {
  const userProfileList = name.length ? [{ resource: { resourceType: 'Patient', id: 'p1', name } }] : [];
  const loggedInUser = { ...emptyLoggedInUser, userId: 'p1', primaryUserId: 'p1', name: 'FATIMA SAEED' };
  const state = { userReducer: { loggedInUser: { ...loggedInUser, userProfileList } } };
  expect(accountHolderFirstName(state as unknown as RootState)).toBe(firstName);
});
