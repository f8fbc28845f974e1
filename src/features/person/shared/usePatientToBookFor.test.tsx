import { renderHook } from '@testing-library/react-native';
import type { PropsWithChildren } from 'react';
import { Provider } from 'react-redux';
import { emptyLoggedInUser } from '@/base/store/slices/user';
import { usePatientToBookFor } from './usePatientToBookFor';

const holder = { resourceType: 'Patient', id: 'new id', name: [{ text: 'Khalid AlMarri' }] } as const;
const son = { resourceType: 'Patient', id: 'son', name: [{ text: 'Omar Al Marri' }] } as const;

test.each([
  ['a visit of the account holder', [holder, son], 'KHALID  ALMARRI', 'new id'],
  ['a visit of a relative', [holder, son], 'Noura Al Marri', 'former id'],
  [
    'a visit whose record spells the name of the only patient differently',
    [holder],
    'Khaled Almarri',
    'new id',
  ],
])('after %s, the next one is for the same person, whose id has changed', async (_, patients, name, id) => {
  const state = {
    userReducer: {
      loggedInUser: {
        ...emptyLoggedInUser,
        userId: holder.id,
        primaryUserId: holder.id,
        userProfileList: patients.map(resource => ({ resource })),
      },
    },
  };
  const store = { getState: () => state, subscribe: () => () => {}, dispatch: () => {} };
  const wrapper = ({ children }: PropsWithChildren) => <Provider store={store as never}>{children}</Provider>;
  const { result } = await renderHook(() => usePatientToBookFor('former id', name), { wrapper });
  expect(result.current.patient?.id).toBe(id);
});
