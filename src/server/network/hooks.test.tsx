import { act, renderHook } from '@testing-library/react-native';
import type { PropsWithChildren } from 'react';
import { Provider } from 'react-redux';
import { changeLoggedInUser } from '@/base/store/changeUser';
import { endSession } from '@/base/store/parts';
import { emptyLoggedInUser } from '@/base/store/slices/user';
import { userPreferencesCreators } from '@/base/store/slices/userPreferences';
import { store } from '@/base/store/store';
import { deviceEvents } from '@/platform/events';
import { openSession, startApplication } from '../../../testing/application';
import { advanceClock } from '../../../testing/clock';
import { checkEmailExist } from './account';
import { EndpointConst } from './endpoints/endpoints';
import { sendRequest } from './sendRequest';
import { useMutation } from './useMutation';
import { useOptionalQuery } from './useOptionalQuery';
import { useQuery } from './useQuery';

jest.mock('@react-native-community/netinfo', () =>
  jest.requireActual('@react-native-community/netinfo/jest/netinfo-mock'),
);

const wrapper = ({ children }: PropsWithChildren) => <Provider store={store as never}>{children}</Provider>;

/** Answers that arrive when the test sends them. */
function createAnswers<Answer>() {
  const waiting = new Map<string, { resolve: (answer: Answer) => void; reject: (error: unknown) => void }>();
  return {
    sendQuestion: jest.fn(
      (question: string) =>
        new Promise<Answer>((resolve, reject) => void waiting.set(question, { resolve, reject })),
    ),
    give: (question: string, answer: Answer) => act(async () => waiting.get(question)!.resolve(answer)),
    refuse: (question: string, error: unknown) => act(async () => waiting.get(question)!.reject(error)),
  };
}

const patient = (userId: string) => ({ ...emptyLoggedInUser.selectedUser, userId });

let application: Awaited<ReturnType<typeof startApplication>>;
beforeAll(async () => {
  application = await startApplication();
});

test('a late answer never replaces the answer to the current input', async () => {
  const { sendQuestion: load, give, refuse } = createAnswers<string>();
  const { result, rerender } = await renderHook(({ word }: { word: string | null }) => useQuery(word, load), {
    wrapper,
    initialProps: { word: 'den' as string | null },
  });
  await rerender({ word: 'dentist' });
  await give('dentist', 'twelve dentists');
  await give('den', 'nothing');
  expect(result.current).toMatchObject({ data: 'twelve dentists', isFetching: false });

  await rerender({ word: 'derm' });
  expect(result.current).toMatchObject({ data: undefined, isFetching: true });
  await refuse('derm', { errorCode: 500 });
  expect(result.current).toMatchObject({ data: undefined, error: { errorCode: 500 }, isFetching: false });
  await rerender({ word: null });
  expect(result.current).toMatchObject({ data: undefined, error: undefined, isFetching: false });
});

test('the data stays on the screen when no answer arrives, but not after a refusal', async () => {
  const { sendQuestion: load, give, refuse } = createAnswers<string>();
  const open = () => renderHook(() => useQuery('den', load, 'dentists'), { wrapper });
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

test('data that the service has confirmed is shown immediately, and no older answer replaces it', async () => {
  const { sendQuestion: load, give } = createAnswers<string>();
  const { result } = await renderHook(() => useQuery('weight', load), { wrapper });
  await give('weight', '70 kg');
  await act(async () => result.current.refetch());
  await act(async () => result.current.setData('71 kg'));
  expect(result.current).toMatchObject({ data: '71 kg', isFetching: false });
  await give('weight', '70 kg');
  expect(result.current.data).toBe('71 kg');
  await act(async () => result.current.refetch());
  await give('weight', '72 kg');
  expect(result.current.data).toBe('72 kg');
});

test('an optional section loads its data again on return, unless it is recent or being loaded', async () => {
  const { sendQuestion: load, give, refuse } = createAnswers<string>();
  const { result } = await renderHook(() => useOptionalQuery('times', load), { wrapper });
  const returnAfter = async (minutes: number) => {
    await advanceClock(minutes * 60_000);
    await act(async () => deviceEvents.emit('OpenedAgain'));
    return load.mock.calls.length;
  };
  expect(await returnAfter(6)).toBe(1);
  await give('times', '9:00');
  expect(await returnAfter(4)).toBe(1);
  expect(await returnAfter(2)).toBe(2);
  expect(await returnAfter(6)).toBe(2);
  expect(result.current.data).toBe('9:00');
  // A phone that has just been unlocked may have no network yet.
  await refuse('times', { errorCode: 'NETWORK_ERR' });
  expect(result.current.data).toBe('9:00');
  expect(await returnAfter(0)).toBe(3);
  await give('times', '10:00');
  expect(result.current.data).toBe('10:00');
});

test('a change of patient loads the new patient’s data, and drops the answer about the previous one', async () => {
  const patientIds: string[] = [];
  const waiting: ((answer: string) => void)[] = [];
  const read = () => {
    patientIds.push(store.getState().userReducer.loggedInUser.selectedUser.userId);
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
  expect(patientIds).toEqual(['mona', 'son']);
});

test('a cached answer is shown immediately for the same patient, while a new one is loaded', async () => {
  const { sendQuestion: load, give } = createAnswers<string>();
  const user = { ...emptyLoggedInUser, userId: 'mona', selectedUser: patient('mona') };
  store.dispatch(userPreferencesCreators.setLoggedInUserData(user));
  const open = () => renderHook(() => useQuery('heart', load, 'advice'), { wrapper });

  const first = await open();
  expect(first.result.current.data).toBeUndefined();
  await give('heart', 'rest');
  await first.unmount();
  const { result } = await open();
  expect(result.current).toMatchObject({ data: 'rest', isFetching: true });
  await give('heart', 'walk');
  expect(result.current).toMatchObject({ data: 'walk', isFetching: false });

  await act(async () => changeLoggedInUser('mona', { selectedUser: patient('son') }));
  expect((await open()).result.current.data).toBeUndefined();
});

test('several queries of the same kind don’t disturb each other, and equal ones share one request', async () => {
  await openSession();
  const path = EndpointConst.CHECK_EMAIL;
  application.gateway.simulatedFailures.push({ path, mode: 'late', status: 0, times: 99, ms: 700 });
  application.sent.length = 0;
  const read = (email: string) => sendRequest(checkEmailExist, { params: { email } });
  const emails = ['a@b.ae', 'b@b.ae', 'b@b.ae', 'c@b.ae'] as const;
  const { result } = await renderHook(() => emails.map(email => useQuery(email, read)), { wrapper });
  await advanceClock(1500);
  expect(result.current.map(({ data }) => data?.status)).toEqual([200, 200, 200, 200]);
  expect(application.sent).toHaveLength(3);
});

test('a user who presses twice pays once, and can try again after a failure', async () => {
  const { sendQuestion: pay, give, refuse } = createAnswers<string>();
  const { result } = await renderHook(() => useMutation(pay));
  let first: Promise<unknown>;
  await act(async () => {
    first = result.current.mutateAsync('pay').catch(error => error);
    void result.current.mutateAsync('pay');
  });
  expect(pay).toHaveBeenCalledTimes(1);
  expect(result.current.isPending).toBe(true);
  await refuse('pay', 'refused');
  await expect(first!).resolves.toBe('refused');
  expect(result.current.isPending).toBe(false);

  await act(async () => void result.current.mutateAsync('pay'));
  await give('pay', 'paid');
  expect(pay).toHaveBeenCalledTimes(2);
});

test('the end of the session ends a mutation, and the next user can press the button', async () => {
  const { sendQuestion: pay, give } = createAnswers<string>();
  const { result } = await renderHook(() => useMutation(pay));
  const user = { ...emptyLoggedInUser, userId: 'mona', selectedUser: patient('mona') };
  store.dispatch(userPreferencesCreators.setLoggedInUserData(user));
  const onSettled = jest.fn();
  await act(async () => void result.current.mutateAsync('pay').then(onSettled, onSettled));
  await act(async () => void store.dispatch(endSession()));
  expect(result.current.isPending).toBe(false);
  await give('pay', 'paid');
  expect(onSettled).not.toHaveBeenCalled();
  await act(async () => void result.current.mutateAsync('pay'));
  expect(pay).toHaveBeenCalledTimes(2);
});

test('changes of the signed-in user only concern the given fields, and only this user', () => {
  const user = { ...emptyLoggedInUser, userId: 'mona', name: 'Mona', email: 'mona@pellio.ae' };
  store.dispatch(userPreferencesCreators.setLoggedInUserData(user));
  changeLoggedInUser('mona', { name: 'Mona Saleh' });
  changeLoggedInUser('omar', { email: 'omar@pellio.ae' });
  expect(store.getState().userReducer.loggedInUser).toEqual({ ...user, name: 'Mona Saleh' });
});
