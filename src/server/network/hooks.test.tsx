import { act, renderHook } from '@testing-library/react-native';
import type { PropsWithChildren } from 'react';
import { Provider } from 'react-redux';
import { openSession, startApplication } from '../../../testing/application';
import { advanceClock } from '../../../testing/clock';
import { store } from '@/base/store/handle';
import { endSession } from '@/base/store/parts';
import { changeLoggedInUser } from '@/base/store/changeUser';
import { emptyLoggedInUser } from '@/base/store/slices/user';
import { userPreferencesCreators } from '@/base/store/slices/userPreferences';
import { checkEmailExist } from './account';
import { EndpointConst } from './endpoints/endpoints';
import { useMutation } from './useMutation';
import { useQuery } from './useQuery';
import { sendRequest } from './wrapper';

const wrapper = ({ children }: PropsWithChildren) => <Provider store={store as never}>{children}</Provider>;

/** Answers that come when the test says so. */
function answers<Answer>() {
  const waiting = new Map<string, { resolve: (answer: Answer) => void; reject: (error: unknown) => void }>();
  return {
    ask: jest.fn(
      (about: string) =>
        new Promise<Answer>((resolve, reject) => void waiting.set(about, { resolve, reject })),
    ),
    give: (about: string, answer: Answer) => act(async () => waiting.get(about)!.resolve(answer)),
    refuse: (about: string, error: unknown) => act(async () => waiting.get(about)!.reject(error)),
  };
}

const patient = (userId: string) => ({ ...emptyLoggedInUser.selectedUser, userId });

let application: Awaited<ReturnType<typeof startApplication>>;
beforeAll(async () => {
  application = await startApplication();
});

test('a late answer never covers what is wanted now', async () => {
  const { ask, give, refuse } = answers<string>();
  const { result, rerender } = await renderHook(({ word }: { word: string | null }) => useQuery(word, ask), {
    wrapper,
    initialProps: { word: 'den' as string | null },
  });
  await rerender({ word: 'dentist' });
  await give('dentist', 'twelve dentists');
  await give('den', 'nothing');
  expect(result.current).toMatchObject({ data: 'twelve dentists', isLoading: false });

  await rerender({ word: 'derm' });
  expect(result.current).toMatchObject({ data: undefined, isLoading: true });
  await refuse('derm', { errorCode: 500 });
  expect(result.current).toMatchObject({ data: undefined, error: { errorCode: 500 }, isLoading: false });
  await rerender({ word: null });
  expect(result.current).toMatchObject({ data: undefined, error: undefined, isLoading: false });
});

test('without an answer what was read before stays, and a refusal takes it away', async () => {
  const { ask, give, refuse } = answers<string>();
  const open = () => renderHook(() => useQuery('den', ask, 'dentists'), { wrapper });
  const { result } = await open();
  await give('den', 'two dentists');
  for (const [errorCode, data] of [
    ['NETWORK_ERR', 'two dentists'],
    [503, 'two dentists'],
    [429, 'two dentists'],
    [404, undefined],
  ]) {
    await act(async () => result.current.refetch());
    await refuse('den', { errorCode });
    expect(result.current).toMatchObject({ data, error: { errorCode } });
  }
  expect((await open()).result.current.data).toBeUndefined();
});

test('what the service has confirmed shows at once, and no answer from before covers it', async () => {
  const { ask, give } = answers<string>();
  const { result } = await renderHook(() => useQuery('weight', ask), { wrapper });
  await give('weight', '70 kg');
  await act(async () => result.current.refetch());
  await act(async () => result.current.setData('71 kg'));
  expect(result.current).toMatchObject({ data: '71 kg', isLoading: false });
  await give('weight', '70 kg');
  expect(result.current.data).toBe('71 kg');
  await act(async () => result.current.refetch());
  await give('weight', '72 kg');
  expect(result.current.data).toBe('72 kg');
});

test('another patient’s answer is asked for afresh, and the former one’s is dropped', async () => {
  const asked: string[] = [];
  const waiting: ((answer: string) => void)[] = [];
  const read = () => {
    asked.push(store.getState().userReducer.loggedInUser.selectedUser.userId);
    return new Promise<string>(resolve => void waiting.push(resolve));
  };
  const user = { ...emptyLoggedInUser, userId: 'mona', selectedUser: patient('mona') };
  store.dispatch(userPreferencesCreators.setLoggedInUserData(user));
  const { result } = await renderHook(() => useQuery('vitals', read), { wrapper });
  await act(async () => changeLoggedInUser('mona', { selectedUser: patient('son') }));
  await act(async () => waiting[0]!('the mother’s'));
  expect(result.current.data).toBeUndefined();
  await act(async () => waiting[1]!('the son’s'));
  expect(result.current.data).toBe('the son’s');
  expect(asked).toEqual(['mona', 'son']);
});

test('what is kept shows at once when it is opened again, for its patient alone, and is read anew behind that', async () => {
  const { ask, give } = answers<string>();
  const user = { ...emptyLoggedInUser, userId: 'mona', selectedUser: patient('mona') };
  store.dispatch(userPreferencesCreators.setLoggedInUserData(user));
  const open = () => renderHook(() => useQuery('heart', ask, 'advice'), { wrapper });

  const first = await open();
  expect(first.result.current.data).toBeUndefined();
  await give('heart', 'rest');
  await first.unmount();
  const { result } = await open();
  expect(result.current).toMatchObject({ data: 'rest', isLoading: true });
  await give('heart', 'walk');
  expect(result.current).toMatchObject({ data: 'walk', isLoading: false });

  await act(async () => changeLoggedInUser('mona', { selectedUser: patient('son') }));
  expect((await open()).result.current.data).toBeUndefined();
});

test('readers of one kind of request don’t disturb each other, and equal ones share it', async () => {
  await openSession();
  const path = EndpointConst.CHECK_EMAIL;
  application.gateway.troubles.push({ path, mode: 'late', status: 0, times: 99, ms: 700 });
  application.sent.length = 0;
  const read = (email: string) => sendRequest(checkEmailExist, { params: { email } });
  const emails = ['a@b.ae', 'b@b.ae', 'b@b.ae', 'c@b.ae'] as const;
  const { result } = await renderHook(() => emails.map(email => useQuery(email, read)), { wrapper });
  await advanceClock(1500);
  expect(result.current.map(({ data }) => data?.status)).toEqual([200, 200, 200, 200]);
  expect(application.sent).toHaveLength(3);
});

test('pressed twice, it is done once; and it can be done again after a failure', async () => {
  const { ask, give, refuse } = answers<string>();
  const { result } = await renderHook(() => useMutation(ask));
  let first: Promise<unknown>;
  await act(async () => {
    first = result.current.mutate('pay').catch(error => error);
    void result.current.mutate('pay');
  });
  expect(ask).toHaveBeenCalledTimes(1);
  expect(result.current.isPending).toBe(true);
  await refuse('pay', 'refused');
  await expect(first!).resolves.toBe('refused');
  expect(result.current.isPending).toBe(false);

  await act(async () => void result.current.mutate('pay'));
  await give('pay', 'paid');
  expect(ask).toHaveBeenCalledTimes(2);
});

test('with its session an act ends, and the next person can press', async () => {
  const { ask, give } = answers<string>();
  const { result } = await renderHook(() => useMutation(ask));
  const user = { ...emptyLoggedInUser, userId: 'mona', selectedUser: patient('mona') };
  store.dispatch(userPreferencesCreators.setLoggedInUserData(user));
  const goOn = jest.fn();
  await act(async () => void result.current.mutate('pay').then(goOn, goOn));
  await act(async () => void store.dispatch(endSession()));
  expect(result.current.isPending).toBe(false);
  await give('pay', 'paid');
  expect(goOn).not.toHaveBeenCalled();
  await act(async () => void result.current.mutate('pay'));
  expect(ask).toHaveBeenCalledTimes(2);
});

test('the signed-in record changes by field, and only for the person meant', () => {
  const user = { ...emptyLoggedInUser, userId: 'mona', name: 'Mona', email: 'mona@pellio.ae' };
  store.dispatch(userPreferencesCreators.setLoggedInUserData(user));
  changeLoggedInUser('mona', { name: 'Mona Saleh' });
  changeLoggedInUser('omar', { email: 'omar@pellio.ae' });
  expect(store.getState().userReducer.loggedInUser).toEqual({ ...user, name: 'Mona Saleh' });
});
