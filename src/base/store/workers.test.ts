import { delay } from '@/base/helpers/promises';
import { advanceClock } from '../../../testing/clock';
import { createAppStore } from './create';
import { addDeclaration, type Worker } from './declarations';
import { createActionCreator, createDeltaAction } from './signals';
import { emptyLoggedInUser } from './slices/user';
import { userPreferencesCreators, userPreferencesPart } from './slices/userPreferences';

const report = jest.fn();
const answers: string[] = [];

function declareWorkers(workers: Record<string, Worker['take']>) {
  addDeclaration({
    keys: [],
    rows: Object.fromEntries(Object.keys(workers).map(command => [command, { command }])),
    createWorker: name => ({
      take: workers[name]!,
      async run(action, replaced) {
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
  openStorage: () => Promise.reject(new Error('no storage')),
  report,
});
const send = (command: string, data: object) =>
  store.dispatch(createActionCreator(createDeltaAction(command))(data));

beforeEach(() => answers.splice(0));

test('a newer command stops an older one of the same name, unless the older one’s caller waits for the result', async () => {
  send('SEARCH', { name: 'doctor', ms: 5, onDropped() {} });
  send('SEARCH', { name: 'den', ms: 5 });
  send('PAY', { name: 'card', ms: 5 });
  send('PAY', { name: 'points', ms: 5 });
  send('SEARCH', { name: 'dentist', ms: 5 });
  await advanceClock(30);
  expect(answers.sort()).toEqual(['card', 'dentist', 'doctor', 'points']);
});

test('a worker that throws doesn’t affect other workers', async () => {
  send('SEARCH', { name: 'broken', fails: true });
  send('SEARCH', { name: 'whole', ms: 0 });
  await advanceClock(20);
  expect(answers).toEqual(['whole']);
  expect(report).toHaveBeenCalledWith(new Error('broken'), 'DELTA/SEARCH');
});

test('a command loads the module that handles it, and then only the latest command counts', async () => {
  expect(load).not.toHaveBeenCalled();
  send('ZONE', { name: 'Dubai', ms: 5 });
  send('ZONE', { name: 'Riyadh', ms: 5 });
  await advanceClock(20);
  send('ZONE', { name: 'Jeddah', ms: 5 });
  await advanceClock(20);
  expect(answers).toEqual(['Riyadh', 'Jeddah']);
});

test('a command that was sent for one patient is dropped after a change of patient', async () => {
  const selectPatient = (userId: string) =>
    store.dispatch(
      userPreferencesCreators.setLoggedInUserData({
        ...emptyLoggedInUser,
        userId: 'mona',
        selectedUser: { ...emptyLoggedInUser.selectedUser, userId },
      }),
    );
  const onDropped = jest.fn();
  selectPatient('mona');
  send('LATE', { name: 'Mona’s', ms: 0, onDropped });
  selectPatient('omar');
  await advanceClock(20);
  expect([answers, onDropped.mock.calls.length]).toEqual([[], 1]);
});

test('a caller whose module can’t be loaded gets an error, and other commands still run', async () => {
  const onFailure = jest.fn();
  send('OFFLINE', { onFailure });
  send('PAY', { name: 'card', ms: 0 });
  await advanceClock(20);
  expect(onFailure).toHaveBeenCalledWith({ errorCode: 'NETWORK_ERR' });
  expect(answers).toEqual(['card']);
});
