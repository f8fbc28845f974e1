import type { TextFile } from '@/platform/storage/types';
import { createAppStore } from './create';
import { declarations, declare } from './declarations';
import { resetOnLeave, endSession, type Owner, type StatePart } from './parts';
import { createSignalAction, emptySlot } from './signals';
import { commonUIPart, showLoader } from './slices/commonUI';
import { emptyLoggedInUser } from './slices/user';
import { contentCacheCreators, contentCachePart } from './slices/contentCache';
import { userPreferencesCreators, userPreferencesPart } from './slices/userPreferences';
import type { Migration } from './storedEntries';

const owners: Record<string, Owner> = {
  tokens: 'account',
  doctors: 'account',
  clinics: 'everyone',
  vitals: 'patient',
  visit: 'patient',
};
/** All but the visit are read by later runs. */
const answers = ['tokens', 'doctors', 'clinics', 'vitals'].map(name => `velmocore.${name}`);
const signals = Object.fromEntries(
  Object.keys(owners).map(name => [name, createSignalAction(`${name}_API`)]),
);

/** As when a screen that asks for them is opened. */
function loadModule() {
  declarations.length = 0;
  declare({
    keys: ['velmocore'],
    rows: Object.fromEntries(
      Object.entries(owners).map(([name, owner]) => [
        name,
        { command: name, slot: name, owner, vital: name === 'tokens' },
      ]),
    ),
    workerOf: () => undefined,
  });
}
beforeEach(loadModule);

/** A device with room for so many characters. */
function device(
  entries: Record<string, string> = {},
  room = Infinity,
): TextFile & { entries: Map<string, string>; room: number } {
  const stored = new Map(Object.entries(entries));
  return {
    entries: stored,
    room,
    keys: () => [...stored.keys()],
    get: key => stored.get(key),
    remove: key => void stored.delete(key),
    set(key, text) {
      const others = [...stored].reduce((sum, [name, value]) => sum + (name === key ? 0 : value.length), 0);
      if (others + text.length > this.room) throw new Error('QuotaExceeded');
      stored.set(key, text);
    },
  };
}

async function start(
  file: TextFile,
  migrations: readonly Migration[] = [],
  slices: readonly StatePart[] = [commonUIPart, userPreferencesPart],
  inWords: readonly string[] = [],
) {
  const created = createAppStore({
    slices,
    open: async () => file,
    answers,
    inWords,
    migrations,
  });
  await new Promise<void>(resolve => {
    const stop = created.persistor.subscribe(() => {
      stop();
      resolve();
    });
  });
  return created;
}

const done = (data: object) => ({ isFetching: false, finished: true, error: null, data });
const user = (userId: string) => ({
  ...emptyLoggedInUser,
  userId,
  selectedUser: { ...emptyLoggedInUser.selectedUser, userId },
});

/** What Mona's last run has left on the device. */
async function afterMona() {
  const file = device();
  const { store, persistor } = await start(file);
  store.dispatch(userPreferencesCreators.setLoggedInUserData(user('mona')));
  for (const set of Object.values(signals)) store.dispatch(set.success({ of: 'mona' }));
  await persistor.flush();
  return file;
}

test('what was saved is there after a restart, and nothing is still being fetched', async () => {
  const file = device();
  const first = await start(file);
  first.store.dispatch(signals.doctors!.success({ name: 'Dr. Amal' }));
  first.store.dispatch(signals.doctors!.request());
  first.store.dispatch(userPreferencesCreators.setReduxCountryCode('SA'));
  await first.persistor.flush();

  const { velmocore, userReducer } = (await start(file)).store.getState();
  expect(velmocore.doctors).toMatchObject({ isFetching: false, data: { name: 'Dr. Amal' } });
  expect(userReducer.storedCountryCode).toBe('SA');
});

test('an answer that no later run reads is not on the device, whichever version or window has written it', async () => {
  const seen = 'seen by the doctor';
  const old = JSON.stringify({ version: 0, owner: 'patient', vital: true, value: done({ seen }) });
  const file = device({ 'velmocore.visit': old, 'teleconsultant.visit': old, 'velmocore.vitals': old });
  let tell: (name: string) => void = () => {};
  const { store, persistor } = await start({ ...file, watch: listener => void (tell = listener) });
  expect(file.keys()).toEqual(['velmocore.vitals']);
  file.set('velmocore.visit', old);
  tell('velmocore.visit');
  expect(file.keys()).toEqual(['velmocore.vitals']);

  store.dispatch(signals.visit!.success({ seen }));
  await persistor.flush();
  expect(store.getState().velmocore.visit!.data).toEqual({ seen });
  expect(file.keys()).toEqual(['velmocore.vitals']);
});

test('a slice of the run alone is not on the device', async () => {
  const file = device();
  const slices = [userPreferencesPart, { ...commonUIPart, isOfRun: true as const }];
  const { store, persistor } = await start(file, [], slices);
  store.dispatch(showLoader());
  store.dispatch(userPreferencesCreators.setReduxCountryCode('SA'));
  await persistor.flush();
  expect(file.keys()).toEqual(['userReducer']);

  // Of other slices some fields are.
  store.dispatch(userPreferencesCreators.setWaitingRoomRecord([{ resource: { id: 'blood test' } }]));
  await persistor.flush();
  expect(file.get('userReducer')).toContain('SA');
  expect(file.get('userReducer')).not.toContain('blood test');
});

test.each([
  ['is not shown by a run in another language, though it came after the choice', 'ar', undefined, undefined],
  ['is shown by a run in the same one', 'en', ['Welcome'], { name: 'Marina' }],
])('what is written in a language %s', async (_, language, page, clinic) => {
  const file = device();
  const inWords = ['cmsLocalDataReducer', 'velmocore.clinics'];
  const begin = () => start(file, [], [contentCachePart, userPreferencesPart], inWords);
  const { store, persistor } = await begin();
  store.dispatch(userPreferencesCreators.setReduxLanguageCode(language));
  store.dispatch(contentCacheCreators.setHomeCMSData({ pageId: 'zeko', xInOne: ['Welcome'] }));
  for (const name of ['clinics', 'tokens']) store.dispatch(signals[name]!.success({ name: 'Marina' }));
  await persistor.flush();
  const { cmsLocalDataReducer, velmocore } = (await begin()).store.getState();
  expect([cmsLocalDataReducer.cmsLocalHomeData.zeko, velmocore.clinics?.data]).toEqual([page, clinic]);
  expect(velmocore.tokens?.data).toEqual({ name: 'Marina' });
});

test('an answer is read when somebody looks at it, whether its module is loaded or not', async () => {
  const file = await afterMona();
  declarations.length = 0;
  const read = jest.spyOn(file, 'get');
  const { store } = await start(file);
  expect(read.mock.calls).toEqual([['userReducer']]);
  const { doctors } = store.getState().velmocore;
  expect(doctors!.data).toEqual({ of: 'mona' });
  expect(doctors!.data).toBe(doctors!.data);

  loadModule();
  store.dispatch(signals.doctors!.request());
  expect(store.getState().velmocore.doctors).toEqual({
    ...done({ of: 'mona' }),
    isFetching: true,
    finished: false,
  });
});

test.each([
  ['a logout', endSession(), ['velmocore.clinics']],
  [
    'a change of patient',
    userPreferencesCreators.setLoggedInUserData({ ...user('son'), userId: 'mona' }),
    ['velmocore.clinics', 'velmocore.doctors', 'velmocore.tokens'],
  ],
])('after %s nothing of the former person is left, though no module was loaded', async (_, leave, kept) => {
  const file = await afterMona();
  // An entry of the first installations doesn't say whose it is.
  file.entries.set('epharmacy.orders', JSON.stringify(done({ of: 'mona' })));
  declarations.length = 0;
  const { store, persistor } = await start(file);
  store.dispatch(leave);
  expect(store.getState().velmocore.vitals).toBe(emptySlot);
  await persistor.flush();
  expect([...file.entries.keys()].filter(name => name.includes('.')).sort()).toEqual(kept);
});

test('what another window has stored meanwhile is not shown in this one, and goes at its logout', async () => {
  const file = device();
  let tell: (name: string) => void = () => {};
  const { store, persistor } = await start({ ...file, watch: listener => void (tell = listener) });
  for (const name of ['vitals', 'clinics']) {
    const owner = owners[name];
    file.set(`velmocore.${name}`, JSON.stringify({ version: 0, owner, value: done({ of: 'son' }) }));
    tell(`velmocore.${name}`);
  }
  await persistor.flush();
  expect(store.getState().velmocore.vitals).toEqual(emptySlot);
  expect(file.keys()).toEqual(['velmocore.vitals', 'velmocore.clinics']);
  store.dispatch(endSession());
  await persistor.flush();
  expect(file.keys()).toEqual(['velmocore.clinics']);
});

test('a slice among the slots is there after a restart, and leaves with its person, whichever window wrote it', async () => {
  const file = device();
  const initial = { count: 0 };
  const cart = { path: ['velmocore', 'cart'], initial, leave: resetOnLeave('account', initial) };
  const on = { ADD: (_: object, { payload }: { payload: object }) => payload };
  const run = () => start(file, [], [userPreferencesPart, { ...cart, on }]);
  const idle = await run();
  const busy = await run();
  busy.store.dispatch({ type: 'ADD', payload: { count: 3 } });
  await busy.persistor.flush();
  expect((await run()).store.getState().velmocore.cart).toEqual({ count: 3 });

  void idle.persistor.seal('mona-1');
  idle.store.dispatch(endSession());
  await idle.persistor.flush();
  expect(file.keys()).toEqual([]);
});

test('two windows remember together what each of them has begun', async () => {
  const file = device();
  const tell: ((name: string) => void)[] = [];
  const on = { PAY: (begun: object, { payload }: { payload: object }) => ({ ...begun, ...payload }) };
  const part = {
    path: ['payments'],
    initial: {},
    isShared: true as const,
    leave: resetOnLeave('account', {}),
    on,
  };
  const open = () =>
    start({ ...file, watch: listener => void tell.push(listener) }, [], [userPreferencesPart, part]);
  const windows = [await open(), await open()];
  for (const [place, { store, persistor }] of windows.entries()) {
    store.dispatch({ type: 'PAY', payload: { [place]: 'begun' } });
    await persistor.flush();
    tell[1 - place]!('payments');
  }
  const remembered = { payments: { 0: 'begun', 1: 'begun' } };
  expect(windows.map(({ store }) => store.getState())).toMatchObject([remembered, remembered]);
  expect(JSON.parse(file.get('payments')!).value).toEqual(remembered.payments);
});

test('a window erases nothing that another one has stored for them both, and keeps its own surroundings', async () => {
  const file = device();
  const tell: (() => void)[] = [];
  const open = () =>
    start(
      { ...file, watch: listener => void tell.push(() => listener('userReducer')) },
      [],
      [userPreferencesPart],
    );
  const windows = [await open(), await open()] as const;
  const { setUploadDocument, setSettledOrders, setSearchTermResponse } = userPreferencesCreators;
  const does = async (place: 0 | 1, ...actions: { type: string }[]) => {
    actions.forEach(windows[place].store.dispatch);
    await windows[place].persistor.flush();
    tell[1 - place]!();
  };
  const known = () =>
    windows.map(({ store }) => {
      const { uploadDocument, settledOrders, searchTermResponse } = store.getState().userReducer;
      return [uploadDocument, settledOrders, searchTermResponse];
    });

  await does(0, setUploadDocument([{ page: 1 }]), setSearchTermResponse({ correlationId: 'cough' }));
  // Changed here, and not written yet when the other window tells of its own.
  windows[0].store.dispatch(setSettledOrders(['700101']));
  await does(1, setSearchTermResponse({ correlationId: 'fever' }));
  await does(0);
  expect(known()).toEqual([
    [[{ page: 1 }], ['700101'], { correlationId: 'cough' }],
    [[{ page: 1 }], ['700101'], { correlationId: 'fever' }],
  ]);
  expect(JSON.parse(file.get('userReducer')!).value.uploadDocument).toEqual([{ page: 1 }]);

  await does(1, endSession());
  expect(known()[0]!.slice(0, 2)).toEqual([[], []]);
});

test('what outlives a session is there for its own account alone, and names nobody meanwhile', async () => {
  const file = device();
  const payments = { 'appointment-1': { patient: 'مها Salem' } };
  const part = {
    path: ['payments'],
    initial: {},
    isSealed: true as const,
    leave: resetOnLeave('account', {}),
  };
  const on = { PAY: (_: object, { payload }: { payload: object }) => payload };
  const slices = [userPreferencesPart, { ...part, on }];
  const run = () => start(file, [], slices);
  const open = async ({ persistor, store }: Awaited<ReturnType<typeof run>>, account: string) => {
    (await persistor.openSealed(account))();
    return (store.getState() as unknown as { payments: object }).payments;
  };

  const mona = await run();
  mona.store.dispatch({ type: 'PAY', payload: payments });
  await mona.persistor.flush();
  const isSealed = mona.persistor.seal('mona-1');
  mona.store.dispatch(endSession());
  await isSealed;
  await mona.persistor.flush();
  expect(JSON.stringify([...file.entries])).not.toMatch(/mona|appointment|Salem/);

  expect(await open(await run(), 'omar-2')).toEqual({});
  expect(await open(await run(), 'mona-1')).toEqual(payments);
  // From now on it is the store's, and the device has it once.
  expect([...file.entries.keys()]).toEqual(['payments']);
  expect(await open(await run(), 'mona-1')).toEqual(payments);
});

test('of a slice only what is meant to waits for its account, and takes the place of nothing newer', async () => {
  const file = device();
  const { setUploadDocument, setSearchTermResponse, setReduxLanguageCode } = userPreferencesCreators;
  const preferences = ({ store }: Awaited<ReturnType<typeof start>>) => store.getState().userReducer;
  const mona = await start(file);
  mona.store.dispatch(setUploadDocument([{ page: 1 }]));
  mona.store.dispatch(setSearchTermResponse({ correlationId: 'cough' }));
  const isSealed = mona.persistor.seal('mona-1');
  mona.store.dispatch(endSession());
  await isSealed;

  const guest = await start(file);
  guest.store.dispatch(setReduxLanguageCode('ar'));
  await guest.persistor.flush();
  // Closed and opened again before the sign-in.
  const next = await start(file);
  const takeUp = await next.persistor.openSealed('mona-1');
  takeUp();
  expect(preferences(next)).toMatchObject({
    uploadDocument: [{ page: 1 }],
    searchTermResponse: {},
    storedLanguageCode: 'ar',
  });
  next.store.dispatch(setUploadDocument([{ page: 2 }]));
  takeUp();
  expect(preferences(next).uploadDocument).toEqual([{ page: 2 }]);
});

test('after a crash the session and the preferences are left, after another one right then nothing', async () => {
  const file = device();
  const { store, persistor } = await start(file);
  store.dispatch(signals.tokens!.success({ token: 'mine' }));
  store.dispatch(signals.doctors!.success({ name: null }));
  store.dispatch(userPreferencesCreators.setReduxCountryCode('SA'));
  await persistor.flush();
  persistor.forgetAnswers();
  await persistor.flush();

  const next = await start(file);
  const { velmocore, userReducer } = next.store.getState();
  expect([velmocore.doctors, velmocore.tokens!.data]).toEqual([undefined, { token: 'mine' }]);
  expect(userReducer.storedCountryCode).toBe('SA');

  next.store.dispatch(userPreferencesCreators.setReduxLanguageCode('ar'));
  next.persistor.forgetAnswers();
  await next.persistor.flush();
  const last = (await start(file)).store.getState();
  expect([last.velmocore, last.userReducer]).toEqual([{}, userPreferencesPart.initial]);
});

test('by what the device holds nobody can pay', async () => {
  const file = device();
  const { store, persistor } = await start(file);
  const cards = [{ maskedCard: '•••• 1110', cardToken: 'pays', cardId: 'pays too' }];
  store.dispatch(signals.doctors!.success({ name: 'Sara', cards }));
  await persistor.flush();
  const stored = file.get('velmocore.doctors')!;
  expect(stored).toContain('1110');
  expect(stored).not.toContain('pays');
});

test('damaged, cut off or strange entries start afresh, the others are restored', async () => {
  const file = device({
    version: '0',
    'velmocore.tokens': '{"isFetching":false,"finished":true,"data":{"acc',
    'velmocore.doctors': '"an older shape"',
    'velmocore.vitals': JSON.stringify({ ...done([1]), error: 'none' }),
    'velmocore.clinics': JSON.stringify(done({ city: 'Dubai' })),
    'gone.slice': JSON.stringify({ a: 1 }),
    userReducer: JSON.stringify({
      storedCountryCode: 'AE',
      storedLanguageCode: ['en'],
      loggedInUser: { userId: 7, name: null, userProfileList: [null, {}], email: 'm@pellio.ae' },
    }),
  });
  const { velmocore, userReducer } = (await start(file)).store.getState();
  expect(velmocore).toEqual({
    tokens: emptySlot,
    doctors: emptySlot,
    vitals: { isFetching: false, finished: true },
    clinics: done({ city: 'Dubai' }),
  });
  expect(userReducer).toEqual({
    ...userPreferencesPart.initial,
    storedCountryCode: 'AE',
    loggedInUser: { ...emptyLoggedInUser, userId: '7', email: 'm@pellio.ae' },
  });
  expect(file.keys()).not.toContain('gone.slice');
});

test.each(['[]', '[null]', '{}', '7', 'null', '{"loggedInUser":null}'])(
  'preferences that are %s are as good as none',
  async text => {
    const { userReducer } = (await start(device({ userReducer: text }))).store.getState();
    expect(userReducer).toEqual(userPreferencesPart.initial);
  },
);

test('migrations bring each entry to today’s shape, and one that fails costs that entry alone', async () => {
  const old = { 'velmocore.doctors': 'Amal', 'velmocore.clinics': 'Marina', 'velmocore.vitals': 'none' };
  const file = device(
    Object.fromEntries(Object.entries(old).map(([name, kept]) => [name, JSON.stringify(done({ kept }))])),
  );
  type Former<Data> = { data: Data };
  const migrations: Migration[] = [
    {
      'velmocore.clinics': (slot: Former<{ kept: string }>) => ({
        ...slot,
        data: { names: slot.data.kept },
      }),
    },
    {
      'velmocore.clinics': (slot: Former<{ names: string }>) => ({
        ...slot,
        data: { names: [slot.data.names] },
      }),
      'velmocore.doctors': (slot: Former<{ list: string[] }>) => slot.data.list.length,
    },
  ];
  const { store, persistor } = await start(file, migrations);
  const { clinics, doctors, vitals } = store.getState().velmocore;
  expect(clinics!.data).toEqual({ names: ['Marina'] });
  expect([doctors, vitals!.data]).toEqual([emptySlot, { kept: 'none' }]);

  store.dispatch(signals.clinics!.success({ names: ['Marina', 'Jumeirah'] }));
  await persistor.flush();
  const next = (await start(file, migrations)).store.getState().velmocore;
  expect(next.clinics!.data).toEqual({ names: ['Marina', 'Jumeirah'] });
});

test('a full device drops cached answers, never the session', async () => {
  const file = device({}, 6000);
  const { store, persistor } = await start(file);
  store.dispatch(signals.doctors!.success({ list: 'd'.repeat(4500) }));
  await persistor.flush();
  store.dispatch(signals.tokens!.success({ access_token: 't'.repeat(1500) }));
  store.dispatch(signals.clinics!.success({ list: 'c'.repeat(9000) }));
  await persistor.flush();

  const { velmocore } = (await start(file)).store.getState();
  expect(velmocore.tokens!.data).toEqual({ access_token: 't'.repeat(1500) });
  expect(velmocore.clinics).toBeUndefined();
});

test('a session that found no room is saved as soon as there is some', async () => {
  const file = device({}, 10);
  const { store, persistor } = await start(file);
  store.dispatch(signals.tokens!.success({ access_token: 'new' }));
  await persistor.flush();
  file.room = Infinity;
  store.dispatch(signals.clinics!.success({ city: 'Riyadh' }));
  await persistor.flush();
  expect((await start(file)).store.getState().velmocore.tokens!.data).toEqual({ access_token: 'new' });
});

test('a value that has no text keeps nothing else from being saved', async () => {
  const file = device();
  const { store, persistor } = await start(file);
  const circular: Record<string, unknown> = {};
  circular.itself = circular;
  store.dispatch(signals.doctors!.success(circular));
  store.dispatch(signals.clinics!.success({ city: 'Riyadh' }));
  await persistor.flush();
  const { velmocore } = (await start(file)).store.getState();
  expect([velmocore.doctors, velmocore.clinics!.data]).toEqual([emptySlot, { city: 'Riyadh' }]);
});

test('a change writes its own entry alone', async () => {
  const file = device();
  const { store, persistor } = await start(file);
  store.dispatch(signals.doctors!.success({ list: 'd'.repeat(500) }));
  await persistor.flush();
  const written = jest.spyOn(file, 'set');
  store.dispatch(signals.clinics!.success({ city: 'Riyadh' }));
  await persistor.flush();
  expect(written.mock.calls.map(([key]) => key)).toEqual(['velmocore.clinics']);
});

test('a storage that never opens or fails lets the application start', async () => {
  const { persistor } = createAppStore({
    slices: [userPreferencesPart],
    open: () => new Promise(() => {}),
  });
  expect(persistor.getState().bootstrapped).toBe(false);
  await jest.advanceTimersByTimeAsync(10_000);
  expect(persistor.getState().bootstrapped).toBe(true);
});
