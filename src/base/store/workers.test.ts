import { advanceClock } from '../../../testing/clock';
import { delay } from '@/base/helpers/promises';
import { createAppStore } from './create';
import { declare, type Worker } from './declarations';
import { createActionCreator, createDeltaAction } from './signals';
import { emptyLoggedInUser } from './slices/user';
import { userPreferencesCreators, userPreferencesPart } from './slices/userPreferences';

const report = jest.fn();
const answers: string[] = [];

function declareWorkers(workers: Record<string, Worker['serve']>) {
  declare({
    keys: [],
    rows: Object.fromEntries(Object.keys(workers).map(command => [command, { command }])),
    workerOf: name => ({
      serve: workers[name]!,
      async work(action, replaced) {
        const data = action.data as { name: string; ms: number; fails?: boolean };
        if (data.fails) throw new Error(data.name);
        await delay(data.ms);
        if (!replaced.aborted) answers.push(data.name);
      },
    }),
  });
}
declareWorkers({ SEARCH: 'latest', PAY: 'every' });

const load = jest.fn(async () => declareWorkers({ ZONE: 'latest' }));
const { store } = createAppStore({
  slices: [userPreferencesPart],
  modules: {
    ZONE: load,
    LATE: async () => declareWorkers({ LATE: 'latest' }),
    OFFLINE: () => Promise.reject(new Error('no network')),
  },
  open: () => Promise.reject(new Error('no storage')),
  report,
});
const send = (command: string, data: object) =>
  store.dispatch(createActionCreator(createDeltaAction(command))(data));

beforeEach(() => answers.splice(0));

test('a newer command ends the older one of its kind, unless somebody waits for that', async () => {
  send('SEARCH', { name: 'doctor', ms: 5, onDropped() {} });
  send('SEARCH', { name: 'den', ms: 5 });
  send('PAY', { name: 'card', ms: 5 });
  send('PAY', { name: 'points', ms: 5 });
  send('SEARCH', { name: 'dentist', ms: 5 });
  await advanceClock(30);
  expect(answers.sort()).toEqual(['card', 'dentist', 'doctor', 'points']);
});

test('a worker that throws ends itself alone', async () => {
  send('SEARCH', { name: 'broken', fails: true });
  send('SEARCH', { name: 'whole', ms: 0 });
  await advanceClock(20);
  expect(answers).toEqual(['whole']);
  expect(report).toHaveBeenCalledWith(new Error('broken'), 'DELTA/SEARCH');
});

test('a command loads the module that serves it, and the latest still counts', async () => {
  expect(load).not.toHaveBeenCalled();
  send('ZONE', { name: 'Dubai', ms: 5 });
  send('ZONE', { name: 'Riyadh', ms: 5 });
  await advanceClock(20);
  send('ZONE', { name: 'Jeddah', ms: 5 });
  await advanceClock(20);
  expect(answers).toEqual(['Riyadh', 'Jeddah']);
});

test('what was sent for one patient is not done for the next', async () => {
  const use = (userId: string) =>
    store.dispatch(
      userPreferencesCreators.setLoggedInUserData({
        ...emptyLoggedInUser,
        userId: 'mona',
        selectedUser: { ...emptyLoggedInUser.selectedUser, userId },
      }),
    );
  const onDropped = jest.fn();
  use('mona');
  send('LATE', { name: 'Mona’s', ms: 0, onDropped });
  use('omar');
  await advanceClock(20);
  expect([answers, onDropped.mock.calls.length]).toEqual([[], 1]);
});

test('whoever asks for a module that does not come hears of it, and others are served', async () => {
  const onFailure = jest.fn();
  send('OFFLINE', { onFailure });
  send('PAY', { name: 'card', ms: 0 });
  await advanceClock(20);
  expect(onFailure).toHaveBeenCalledWith({ errorCode: 'NETWORK_ERR' });
  expect(answers).toEqual(['card']);
});
