import { renderHook } from '@testing-library/react-native';
import type { PropsWithChildren } from 'react';
import { Provider } from 'react-redux';
import { emptyLoggedInUser } from '@/base/store/slices/user';
import { usePatientToBookFor } from './usePatientToBookFor';

const holder = { resourceType: 'Patient', id: 'new id', name: [{ text: 'Khalid Al Marri' }] } as const;
const state = {
  userReducer: {
    loggedInUser: {
      ...emptyLoggedInUser,
      userId: holder.id,
      primaryUserId: holder.id,
      userProfileList: [{ resource: holder }],
    },
  },
};
const store = { getState: () => state, subscribe: () => () => {}, dispatch: () => {} };
const wrapper = ({ children }: PropsWithChildren) => <Provider store={store as never}>{children}</Provider>;

test.each([
  ['the account holder’s', 'KHALID  AL MARRI', 'new id'],
  ['a relative’s', 'Noura Al Marri', 'former id'],
])(
  'after %s former visit, the next one is for the same person, whose id has changed',
  async (_, name, id) => {
    const { result } = await renderHook(() => usePatientToBookFor('former id', name), { wrapper });
    expect(result.current.patient?.id).toBe(id);
  },
);
