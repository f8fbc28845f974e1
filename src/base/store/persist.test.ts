/*
 * Runs the app's store against an in-memory device and checks what reaches the device and what a
 * later run gets back. Starting the app again on the same device stands for a restart, or for a
 * second window if the earlier store stays in use. A test usually dispatches actions, awaits
 * `flush`, and only then looks at the entries or starts the next run, because changes are
 * otherwise written after a delay. The list of declared requests is shared by all tests, so it is
 * filled anew before each one.
 */
import type { TextFile } from '@/platform/storage/types';
import { createAppStore } from './create';
import { declarations, addDeclaration } from './declarations';
import { resetOnLeave, endSession, type Owner, type StatePart } from './parts';
import { createSignalAction, emptySlot } from './signals';
import { commonUIPart, showLoader } from './slices/commonUI';
import { contentCacheCreators, contentCachePart } from './slices/contentCache';
import { emptyLoggedInUser } from './slices/user';
import { userPreferencesCreators, userPreferencesPart } from './slices/userPreferences';
import type { Migration } from './storedEntries';

/**
 * The owners differ in what they survive: the clinics outlast a logout and a change of patient,
 * tokens and doctors only a change of patient, and the vitals neither.
 */
const owners: Record<string, Owner> = {
  tokens: 'account',
  doctors: 'account',
  clinics: 'everyone',
  vitals: 'patient',
  visit: 'patient',
};
/** Later runs read all of these answers, but not the visit. */
const storedSlots = ['tokens', 'doctors', 'clinics', 'vitals'].map(name => `velmocore.${name}`);
/**
 * The signal's name is derived from the slot's, so the slot `doctors` is filled by the signal
 * `doctors_API`. These creators don't depend on the declarations and stay usable while that list
 * is empty.
 */
const signals = Object.fromEntries(
  Object.keys(owners).map(name => [name, createSignalAction(`${name}_API`)]),
);

/** Declares the requests, as a feature's module does when it is loaded. */
function declareRequests() {
  // The list is emptied in place because other modules hold the same array. Without this, a second
  // call would declare the same requests twice.
  declarations.length = 0;
  // Only `tokens` is vital, so the tests can tell the session from answers that may be dropped
  // after a crash or on a full device.
  addDeclaration({
    keys: ['velmocore'],
    rows: Object.fromEntries(
      Object.entries(owners).map(([name, owner]) => [
        name,
        { command: name, slot: name, owner, vital: name === 'tokens' },
      ]),
    ),
    // No worker is needed, since the tests dispatch the signals themselves.
    createWorker: () => undefined,
  });
}
// Some tests empty the declarations to imitate a run in which no feature is loaded. Declaring them
// again here keeps that from affecting the next test.
beforeEach(declareRequests);

/** A device that can store a limited number of characters. */
function createDevice(
  entries: Record<string, string> = {},
  capacity = Infinity,
): TextFile & { entries: Map<string, string>; room: number } {
  // A `Map` keeps the order in which keys were first set, and some tests compare `keys()` in
  // exactly that order.
  const stored = new Map(Object.entries(entries));
  return {
    entries: stored,
    room: capacity,
    // Returns a copy, so entries can be removed while a caller goes through the names.
    keys: () => [...stored.keys()],
    get: key => stored.get(key),
    remove: key => void stored.delete(key),
    set(key, text) {
      // The old text under the same key doesn't count, since the new one replaces it. Only the
      // texts take up room, not the keys.
      const usedByOthers = [...stored].reduce(
        (sum, [name, value]) => sum + (name === key ? 0 : value.length),
        0,
      );
      // `room` is read on each call, so a test can enlarge the device later. A copy made by
      // spreading has its own `room`, but shares the stored entries through the closure. An exact
      // fit is still accepted.
      if (usedByOthers + text.length > this.room) throw new Error('QuotaExceeded');
      stored.set(key, text);
    },
  };
}

/**
 * Starts one run and resolves once the stored state has been restored. To imitate a restart, pass
 * the same `file` again.
 */
async function startApp(
  file: TextFile,
  migrations: readonly Migration[] = [],
  slices: readonly StatePart[] = [commonUIPart, userPreferencesPart],
  translatedParts: readonly string[] = [],
) {
  const created = createAppStore({
    slices,
    openStorage: async () => file,
    storedSlots,
    translatedParts,
    migrations,
  });
  // The persistor notifies its listeners once, after restoring or after a failure to open the
  // storage. That happens in a promise callback, so it can't come before this subscription, which
  // is made in the same synchronous stretch as the store.
  await new Promise<void>(resolve => {
    const unsubscribe = created.persistor.subscribe(() => {
      unsubscribe();
      resolve();
    });
  });
  return created;
}

const finishedSlot = (data: object) => ({ isFetching: false, finished: true, error: null, data });
/**
 * The entry has no version, owner or vital flag. The migrations treat such an entry as the oldest
 * format.
 */
const toEntry = (value: object) => JSON.stringify({ value });
/**
 * The account and its active profile get the same id, so the account holder is the active patient.
 * Overriding only `userId` afterwards gives an account with a family member's profile active.
 */
const createUser = (userId: string) => ({
  ...emptyLoggedInUser,
  userId,
  selectedUser: { ...emptyLoggedInUser.selectedUser, userId },
});

/** The stored data after Mona has used the app. */
async function createDeviceOfMona() {
  const file = createDevice();
  const { store, persistor } = await startApp(file);
  // The user is set before the answers arrive, because a change of the active person can reset
  // them.
  store.dispatch(userPreferencesCreators.setLoggedInUserData(createUser('mona')));
  // The visit is dispatched too, but doesn't reach the device, since `storedSlots` doesn't list
  // it.
  for (const set of Object.values(signals)) store.dispatch(set.success({ of: 'mona' }));
  await persistor.flush();
  return file;
}

test('saved data is restored after a restart, and no request counts as running', async () => {
  const file = createDevice();
  const firstRun = await startApp(file);
  firstRun.store.dispatch(signals.doctors!.success({ name: 'Dr. Amal' }));
  // The request is still running when the state is written, so the slot holds the earlier data
  // together with `isFetching: true`. After a restart nothing would ever finish that request.
  firstRun.store.dispatch(signals.doctors!.request());
  firstRun.store.dispatch(userPreferencesCreators.setReduxCountryCode('SA'));
  await firstRun.persistor.flush();

  const { velmocore, userReducer } = (await startApp(file)).store.getState();
  expect(velmocore.doctors).toMatchObject({ isFetching: false, data: { name: 'Dr. Amal' } });
  expect(userReducer.storedCountryCode).toBe('SA');
});

test('an answer that no later run reads is never stored, and is deleted if another version or window has stored it', async () => {
  const diagnosis = 'seen by the doctor';
  // The entry is marked as vital to show that this flag doesn't protect an answer that isn't in
  // `storedSlots`.
  const oldEntry = JSON.stringify({
    version: 0,
    owner: 'patient',
    vital: true,
    value: finishedSlot({ seen: diagnosis }),
  });
  const file = createDevice({
    'velmocore.visit': oldEntry,
    'teleconsultant.visit': oldEntry,
    'velmocore.vitals': oldEntry,
  });
  let notifyWindow: (name: string) => void = () => {};
  // The spread copy works on the same entries, and the captured listener lets the test play the
  // part of another window.
  const { store, persistor } = await startApp({ ...file, watch: listener => void (notifyWindow = listener) });
  expect(file.keys()).toEqual(['velmocore.vitals']);
  file.set('velmocore.visit', oldEntry);
  // The listener deletes the entry synchronously, so no flush is needed before the check.
  notifyWindow('velmocore.visit');
  expect(file.keys()).toEqual(['velmocore.vitals']);

  store.dispatch(signals.visit!.success({ seen: diagnosis }));
  await persistor.flush();
  expect(store.getState().velmocore.visit!.data).toEqual({ seen: diagnosis });
  expect(file.keys()).toEqual(['velmocore.vitals']);
});

test('a slice that exists in memory only is not stored', async () => {
  const file = createDevice();
  // With `true` the whole part stays in memory, whereas a list of names leaves out just those
  // fields. `as const` keeps the literal type `true`, which the part's type requires.
  const slices = [userPreferencesPart, { ...commonUIPart, isMemoryOnly: true as const }];
  const { store, persistor } = await startApp(file, [], slices);
  store.dispatch(showLoader());
  store.dispatch(userPreferencesCreators.setReduxCountryCode('SA'));
  await persistor.flush();
  expect(file.keys()).toEqual(['userReducer']);

  // Other slices have single fields that aren't stored.
  store.dispatch(userPreferencesCreators.setWaitingRoomRecord([{ resource: { id: 'blood test' } }]));
  await persistor.flush();
  expect(file.get('userReducer')).toContain('SA');
  expect(file.get('userReducer')).not.toContain('blood test');
});

test.each([
  [
    'isn’t shown if the app starts in another language, even if it was loaded after the language was chosen',
    'ar',
    undefined,
    undefined,
  ],
  ['is shown if the app starts in the same language', 'en', ['Welcome'], { name: 'Marina' }],
])('translated text %s', async (_, language, expectedPage, expectedClinic) => {
  const file = createDevice();
  const translatedParts = ['cmsLocalDataReducer', 'velmocore.clinics'];
  // The language is stored in the preferences, which aren't among the translated parts. They are
  // therefore restored first, and the translated entries are then compared with the language found
  // there.
  const startRun = () => startApp(file, [], [contentCachePart, userPreferencesPart], translatedParts);
  const { store, persistor } = await startRun();
  // A run keeps the language in which it began, and entries are marked with the language of the
  // texts in use. If `ar` is chosen here, the texts are still marked as English, and the next run,
  // which begins in `ar`, skips them.
  store.dispatch(userPreferencesCreators.setReduxLanguageCode(language));
  store.dispatch(contentCacheCreators.setHomeCMSData({ pageId: 'zeko', xInOne: ['Welcome'] }));
  for (const name of ['clinics', 'tokens']) store.dispatch(signals[name]!.success({ name: 'Marina' }));
  await persistor.flush();
  const { cmsLocalDataReducer, velmocore } = (await startRun()).store.getState();
  expect([cmsLocalDataReducer.cmsLocalHomeData.zeko, velmocore.clinics?.data]).toEqual([
    expectedPage,
    expectedClinic,
  ]);
  // The tokens aren't a translated part, so their entry has no language and is restored in both
  // cases.
  expect(velmocore.tokens?.data).toEqual({ name: 'Marina' });
});

test('a stored answer is read from the device on first access, whether its module is loaded or not', async () => {
  const file = await createDeviceOfMona();
  declarations.length = 0;
  // The spy is set before the start, so it also records what is read while the state is restored.
  const read = jest.spyOn(file, 'get');
  const { store } = await startApp(file);
  // Only the slice is read at startup. Parsing the slots is put off until something accesses them.
  expect(read.mock.calls).toEqual([['userReducer']]);
  const { doctors } = store.getState().velmocore;
  expect(doctors!.data).toEqual({ of: 'mona' });
  // Repeated access must return the same object, since code that compares by reference would
  // otherwise see a change each time.
  expect(doctors!.data).toBe(doctors!.data);

  // When the module is loaded later, the first signal must take over the restored value. If the
  // slot began empty, the old data would vanish while the new request runs.
  declareRequests();
  store.dispatch(signals.doctors!.request());
  expect(store.getState().velmocore.doctors).toEqual({
    ...finishedSlot({ of: 'mona' }),
    isFetching: true,
    finished: false,
  });
});

test.each([
  ['a logout', endSession(), ['velmocore.clinics']],
  [
    'a change of patient',
    userPreferencesCreators.setLoggedInUserData({ ...createUser('son'), userId: 'mona' }),
    ['velmocore.clinics', 'velmocore.doctors', 'velmocore.tokens'],
  ],
])(
  'after %s no data of the last person is left, even if no module was loaded',
  async (_, action, remainingNames) => {
    const file = await createDeviceOfMona();
    // A damaged entry may not contain its owner.
    file.entries.set('epharmacy.orders', toEntry(finishedSlot({ of: 'mona' })));
    // Without declarations, the owner of a slot can only come from its stored entry.
    declarations.length = 0;
    const { store, persistor } = await startApp(file);
    store.dispatch(action);
    // `toBe` matters here: the persistor compares a value with the part's initial one by
    // reference, and an equal copy would be stored instead of removing the entry.
    expect(store.getState().velmocore.vitals).toBe(emptySlot);
    await persistor.flush();
    // Names without a dot belong to slices such as the preferences, which this test leaves aside.
    expect([...file.entries.keys()].filter(name => name.includes('.')).sort()).toEqual(remainingNames);
  },
);

test('an answer that another window stores is not shown in this window, and is deleted when the user signs out here', async () => {
  const file = createDevice();
  let notifyWindow: (name: string) => void = () => {};
  const { store, persistor } = await startApp({ ...file, watch: listener => void (notifyWindow = listener) });
  for (const name of ['vitals', 'clinics']) {
    const owner = owners[name];
    file.set(`velmocore.${name}`, JSON.stringify({ version: 0, owner, value: finishedSlot({ of: 'son' }) }));
    notifyWindow(`velmocore.${name}`);
  }
  await persistor.flush();
  // The answer belongs to the other window's session, so this window keeps its own empty slot, and
  // the flush leaves the foreign entries alone.
  expect(store.getState().velmocore.vitals).toEqual(emptySlot);
  expect(file.keys()).toEqual(['velmocore.vitals', 'velmocore.clinics']);
  store.dispatch(endSession());
  await persistor.flush();
  expect(file.keys()).toEqual(['velmocore.clinics']);
});

test('a slice among the slots is restored after a restart, and any window deletes it when the user signs out', async () => {
  const file = createDevice();
  const initial = { count: 0 };
  // The path looks like that of a slot, but the initial value isn't `emptySlot`. That is what
  // makes the persistor store it although `storedSlots` doesn't list it.
  const cart = { path: ['velmocore', 'cart'], initial, reset: resetOnLeave('account', initial) };
  const on = { ADD: (_: object, { payload }: { payload: object }) => payload };
  const startRun = () => startApp(file, [], [userPreferencesPart, { ...cart, on }]);
  // This window starts before the cart is stored and isn't told about it, because the device has
  // no `watch`.
  const idleWindow = await startRun();
  const activeWindow = await startRun();
  activeWindow.store.dispatch({ type: 'ADD', payload: { count: 3 } });
  await activeWindow.persistor.flush();
  expect((await startRun()).store.getState().velmocore.cart).toEqual({ count: 3 });

  // `seal` first reads the cart from the device into this window's store, synchronously, so it
  // needn't be awaited before the logout. Without that step the cart would look unchanged here,
  // the logout would reset nothing, and the entry would remain.
  void idleWindow.persistor.seal('mona-1');
  idleWindow.store.dispatch(endSession());
  await idleWindow.persistor.flush();
  expect(file.keys()).toEqual([]);
});

test('two windows share the payments that each of them has begun', async () => {
  const file = createDevice();
  const notifyWindow: ((name: string) => void)[] = [];
  const on = { PAY: (payments: object, { payload }: { payload: object }) => ({ ...payments, ...payload }) };
  const part = {
    path: ['payments'],
    initial: {},
    isShared: true as const,
    reset: resetOnLeave('account', {}),
    on,
  };
  // Listeners are pushed in the order in which the windows open, so the index of a window is also
  // that of its listener. The windows must therefore be opened one after the other.
  const openWindow = () =>
    startApp(
      { ...file, watch: listener => void notifyWindow.push(listener) },
      [],
      [userPreferencesPart, part],
    );
  const windows = [await openWindow(), await openWindow()];
  for (const [index, { store, persistor }] of windows.entries()) {
    store.dispatch({ type: 'PAY', payload: { [index]: 'begun' } });
    await persistor.flush();
    // `1 - index` is the other window. Window 0 stores its payment and window 1 takes it over,
    // then window 1 stores both and window 0 receives the second.
    notifyWindow[1 - index]!('payments');
  }
  const bothPayments = { payments: { 0: 'begun', 1: 'begun' } };
  expect(windows.map(({ store }) => store.getState())).toMatchObject([bothPayments, bothPayments]);
  expect(JSON.parse(file.get('payments')!).value).toEqual(bothPayments.payments);
});

test('a window keeps shared data that another window has stored, and each window keeps its own search', async () => {
  const file = createDevice();
  const notifyWindow: (() => void)[] = [];
  const openWindow = () =>
    startApp(
      { ...file, watch: listener => void notifyWindow.push(() => listener('userReducer')) },
      [],
      [userPreferencesPart],
    );
  const windows = [await openWindow(), await openWindow()] as const;
  const { setUploadDocument, setSettledOrders, setSearchTermResponse } = userPreferencesCreators;
  // Dispatches in one window, writes its changes and then informs the other. Without actions it
  // only writes what is still pending.
  const dispatchIn = async (index: 0 | 1, ...actions: { type: string }[]) => {
    actions.forEach(windows[index].store.dispatch);
    await windows[index].persistor.flush();
    notifyWindow[1 - index]!();
  };
  const getStoredValues = () =>
    windows.map(({ store }) => {
      const { uploadDocument, settledOrders, searchTermResponse } = store.getState().userReducer;
      return [uploadDocument, settledOrders, searchTermResponse];
    });

  await dispatchIn(0, setUploadDocument([{ page: 1 }]), setSearchTermResponse({ correlationId: 'cough' }));
  // This window has changed the field, but not stored it yet, when the other window stores its own changes.
  windows[0].store.dispatch(setSettledOrders(['700101']));
  // Window 1 stores its preferences without the settled order, which it doesn't know yet. When
  // window 0 is notified, it must keep its pending change, and the next call writes it.
  await dispatchIn(1, setSearchTermResponse({ correlationId: 'fever' }));
  await dispatchIn(0);
  expect(getStoredValues()).toEqual([
    [[{ page: 1 }], ['700101'], { correlationId: 'cough' }],
    [[{ page: 1 }], ['700101'], { correlationId: 'fever' }],
  ]);
  expect(JSON.parse(file.get('userReducer')!).value.uploadDocument).toEqual([{ page: 1 }]);

  // The logout in window 1 also empties the shared fields in window 0. The search is cut off from
  // the comparison because it belongs to each window alone.
  await dispatchIn(1, endSession());
  expect(getStoredValues()[0]!.slice(0, 2)).toEqual([[], []]);
});

test("data that survives a session is only restored for the same account, and doesn't reveal its owner meanwhile", async () => {
  const file = createDevice();
  // The value mixes Arabic and Latin letters, so the round trip also covers text beyond ASCII.
  const payments = { 'appointment-1': { patient: 'مها Salem' } };
  const part = {
    path: ['payments'],
    initial: {},
    isSealed: true as const,
    reset: resetOnLeave('account', {}),
  };
  const on = { PAY: (_: object, { payload }: { payload: object }) => payload };
  const slices = [userPreferencesPart, { ...part, on }];
  const startRun = () => startApp(file, [], slices);
  const openSealed = async ({ persistor, store }: Awaited<ReturnType<typeof startRun>>, account: string) => {
    // Opening takes two steps: the promise decrypts, and the function it returns puts the values
    // into the store. It writes them at once, so no flush is needed here.
    (await persistor.openSealed(account))();
    return (store.getState() as unknown as { payments: object }).payments;
  };

  const monasRun = await startRun();
  monasRun.store.dispatch({ type: 'PAY', payload: payments });
  await monasRun.persistor.flush();
  // Sealing must begin before the session ends, since the logout resets the payments. The values
  // are collected synchronously, so the promise can be awaited afterwards.
  const sealing = monasRun.persistor.seal('mona-1');
  monasRun.store.dispatch(endSession());
  await sealing;
  await monasRun.persistor.flush();
  // The keys are checked along with the texts, so the account's id may not appear in the name of
  // an entry either.
  expect(JSON.stringify([...file.entries])).not.toMatch(/mona|appointment|Salem/);

  // Another account gets nothing, and its attempt must leave the sealed entry in place, as the
  // next line still opens it.
  expect(await openSealed(await startRun(), 'omar-2')).toEqual({});
  expect(await openSealed(await startRun(), 'mona-1')).toEqual(payments);
  // From now on the store contains the data, and the device stores it only once.
  expect([...file.entries.keys()]).toEqual(['payments']);
  // The payments now come from the ordinary entry, as the sealed one was removed when it was
  // opened.
  expect(await openSealed(await startRun(), 'mona-1')).toEqual(payments);
});

test('only the sealed fields of a slice wait for their account, and they never replace newer values', async () => {
  const file = createDevice();
  const { setUploadDocument, setSearchTermResponse, setReduxLanguageCode } = userPreferencesCreators;
  const getPreferences = ({ store }: Awaited<ReturnType<typeof startApp>>) => store.getState().userReducer;
  const monasRun = await startApp(file);
  monasRun.store.dispatch(setUploadDocument([{ page: 1 }]));
  monasRun.store.dispatch(setSearchTermResponse({ correlationId: 'cough' }));
  const sealing = monasRun.persistor.seal('mona-1');
  monasRun.store.dispatch(endSession());
  await sealing;

  const guestRun = await startApp(file);
  // Writing the guest's preferences replaces the slice's own entry, which must not affect the
  // sealed fields.
  guestRun.store.dispatch(setReduxLanguageCode('ar'));
  await guestRun.persistor.flush();
  // The app is closed and opened again before the user signs in.
  const nextRun = await startApp(file);
  const restoreSealed = await nextRun.persistor.openSealed('mona-1');
  restoreSealed();
  // The search was reset by the logout and isn't a sealed field, so it stays empty, while the
  // guest's language is kept.
  expect(getPreferences(nextRun)).toMatchObject({
    uploadDocument: [{ page: 1 }],
    searchTermResponse: {},
    storedLanguageCode: 'ar',
  });
  nextRun.store.dispatch(setUploadDocument([{ page: 2 }]));
  // A second call imitates a restore that comes after the user has already changed the field: page
  // 2 must win over the sealed page 1.
  restoreSealed();
  expect(getPreferences(nextRun).uploadDocument).toEqual([{ page: 2 }]);
});

test('a crash deletes the cached answers, and a second crash soon after also the session and the preferences', async () => {
  const file = createDevice();
  const { store, persistor } = await startApp(file);
  store.dispatch(signals.tokens!.success({ token: 'mine' }));
  store.dispatch(signals.doctors!.success({ name: null }));
  store.dispatch(userPreferencesCreators.setReduxCountryCode('SA'));
  await persistor.flush();
  persistor.forgetAnswers();
  // The store still holds the doctors. They must count as written, or this flush would put them
  // back on the device.
  await persistor.flush();

  const nextRun = await startApp(file);
  const { velmocore, userReducer } = nextRun.store.getState();
  expect([velmocore.doctors, velmocore.tokens!.data]).toEqual([undefined, { token: 'mine' }]);
  expect(userReducer.storedCountryCode).toBe('SA');

  nextRun.store.dispatch(userPreferencesCreators.setReduxLanguageCode('ar'));
  // The time of the first crash is stored under its own key, and this one follows within 60
  // seconds, so vital entries are deleted too. The language set just before is still unsaved and
  // must not be written by the flush.
  nextRun.persistor.forgetAnswers();
  await nextRun.persistor.flush();
  const lastState = (await startApp(file)).store.getState();
  expect([lastState.velmocore, lastState.userReducer]).toEqual([{}, userPreferencesPart.initial]);
});

test('the device never stores the tokens that allow charging a saved card', async () => {
  const file = createDevice();
  const { store, persistor } = await startApp(file);
  const cards = [{ maskedCard: '•••• 1110', cardToken: 'pays', cardId: 'pays too' }];
  store.dispatch(signals.doctors!.success({ name: 'Sara', cards }));
  await persistor.flush();
  const stored = file.get('velmocore.doctors')!;
  expect(stored).toContain('1110');
  // Both the token and the id of the card begin with `pays`, so one check covers the two fields.
  expect(stored).not.toContain('pays');
});

test('damaged, truncated or unknown entries are reset, and the others are restored', async () => {
  // The damage differs by entry: the tokens are cut off, the doctors are valid JSON of the wrong
  // type, and the vitals have wrong types in `data` and `error` only.
  const file = createDevice({
    version: '0',
    'velmocore.tokens': '{"value":{"isFetching":false,"finished":true,"data":{"acc',
    'velmocore.doctors': '"an older shape"',
    'velmocore.vitals': toEntry({ ...finishedSlot([1]), error: 'none' }),
    'velmocore.clinics': toEntry(finishedSlot({ city: 'Dubai' })),
    'gone.slice': toEntry({ a: 1 }),
    userReducer: toEntry({
      storedCountryCode: 'AE',
      storedLanguageCode: ['en'],
      loggedInUser: { userId: 7, name: null, userProfileList: [null, {}], email: 'm@pellio.ae' },
    }),
  });
  const { velmocore, userReducer } = (await startApp(file)).store.getState();
  // A slot that can't be read becomes empty, whereas the vitals lose just their two wrong fields
  // and keep the rest.
  expect(velmocore).toEqual({
    tokens: emptySlot,
    doctors: emptySlot,
    vitals: { isFetching: false, finished: true },
    clinics: finishedSlot({ city: 'Dubai' }),
  });
  // Repair works field by field: the number 7 becomes the string `7`, the valid country and email
  // stay, and the other fields fall back to their initial values.
  expect(userReducer).toEqual({
    ...userPreferencesPart.initial,
    storedCountryCode: 'AE',
    loggedInUser: { ...emptyLoggedInUser, userId: '7', email: 'm@pellio.ae' },
  });
  expect(file.keys()).not.toContain('gone.slice');
});

// All of these are valid JSON, so a parser alone wouldn't reject them. The last one matters
// because selectors read fields of `loggedInUser` without checking it for null.
test.each(['[]', '{}', '7', 'null', '{"value":7}', '{"value":{"loggedInUser":null}}'])(
  'stored preferences that are %s are replaced with the initial ones',
  async text => {
    const { userReducer } = (await startApp(createDevice({ userReducer: text }))).store.getState();
    expect(userReducer).toEqual(userPreferencesPart.initial);
  },
);

test('migrations convert each entry to the current format, and a failing migration resets only its own entry', async () => {
  const oldValues = {
    'velmocore.doctors': 'Amal',
    'velmocore.clinics': 'Marina',
    'velmocore.vitals': 'none',
  };
  const file = createDevice(
    Object.fromEntries(
      Object.entries(oldValues).map(([name, value]) => [name, toEntry(finishedSlot({ kept: value }))]),
    ),
  );
  type OldSlot<Data> = { data: Data };
  // The position in the list is the version that a migration starts from. New entries are stored
  // with the length of the list, here 2, so neither migration applies to them.
  const migrations: Migration[] = [
    {
      'velmocore.clinics': (slot: OldSlot<{ kept: string }>) => ({
        ...slot,
        data: { names: slot.data.kept },
      }),
    },
    {
      'velmocore.clinics': (slot: OldSlot<{ names: string }>) => ({
        ...slot,
        data: { names: [slot.data.names] },
      }),
      'velmocore.doctors': (slot: OldSlot<{ list: string[] }>) => slot.data.list.length,
    },
  ];
  const { store, persistor } = await startApp(file, migrations);
  const { clinics, doctors, vitals } = store.getState().velmocore;
  // Both steps ran in order: `{ kept: 'Marina' }` became `{ names: 'Marina' }` and then `{ names:
  // ['Marina'] }`.
  expect(clinics!.data).toEqual({ names: ['Marina'] });
  expect([doctors, vitals!.data]).toEqual([emptySlot, { kept: 'none' }]);

  store.dispatch(signals.clinics!.success({ names: ['Marina', 'Jumeirah'] }));
  await persistor.flush();
  const nextState = (await startApp(file, migrations)).store.getState().velmocore;
  // If the migrations ran again on the new entry, the first would read the missing `kept` and the
  // names would be lost.
  expect(nextState.clinics!.data).toEqual({ names: ['Marina', 'Jumeirah'] });
});

test('a full device deletes cached answers, but never the session', async () => {
  // The doctors fit alone with about 4500 characters. The tokens add 1500 plus their JSON
  // wrapping, which exceeds 6000, so the doctors must go. The 9000 characters of the clinics can't
  // fit at all and must not push out the tokens.
  const file = createDevice({}, 6000);
  const { store, persistor } = await startApp(file);
  store.dispatch(signals.doctors!.success({ list: 'd'.repeat(4500) }));
  await persistor.flush();
  store.dispatch(signals.tokens!.success({ access_token: 't'.repeat(1500) }));
  store.dispatch(signals.clinics!.success({ list: 'c'.repeat(9000) }));
  await persistor.flush();

  const { velmocore } = (await startApp(file)).store.getState();
  expect(velmocore.tokens!.data).toEqual({ access_token: 't'.repeat(1500) });
  expect(velmocore.clinics).toBeUndefined();
});

test('a session that couldn’t be saved on a full device is saved as soon as there is room', async () => {
  // Ten characters are too few for any entry, so the first attempt to save the tokens fails.
  const file = createDevice({}, 10);
  const { store, persistor } = await startApp(file);
  store.dispatch(signals.tokens!.success({ access_token: 'new' }));
  await persistor.flush();
  file.room = Infinity;
  // A failed write of a vital part isn't recorded as written, so the next round of writing
  // includes the tokens again.
  store.dispatch(signals.clinics!.success({ city: 'Riyadh' }));
  await persistor.flush();
  expect((await startApp(file)).store.getState().velmocore.tokens!.data).toEqual({ access_token: 'new' });
});

test('a value that can’t be serialized doesn’t prevent other values from being saved', async () => {
  const file = createDevice();
  const { store, persistor } = await startApp(file);
  const circular: Record<string, unknown> = {};
  // `JSON.stringify` throws on an object that contains itself. The doctors are written before the
  // clinics, so an error that escaped would keep the clinics from being saved.
  circular.itself = circular;
  store.dispatch(signals.doctors!.success(circular));
  store.dispatch(signals.clinics!.success({ city: 'Riyadh' }));
  await persistor.flush();
  const { velmocore } = (await startApp(file)).store.getState();
  expect([velmocore.doctors, velmocore.clinics!.data]).toEqual([emptySlot, { city: 'Riyadh' }]);
});

test('a change only writes its own entry', async () => {
  const file = createDevice();
  const { store, persistor } = await startApp(file);
  store.dispatch(signals.doctors!.success({ list: 'd'.repeat(500) }));
  await persistor.flush();
  // The spy starts after the first flush, so it records only what the second change writes.
  const setEntry = jest.spyOn(file, 'set');
  store.dispatch(signals.clinics!.success({ city: 'Riyadh' }));
  await persistor.flush();
  expect(setEntry.mock.calls.map(([key]) => key)).toEqual(['velmocore.clinics']);
});

test('the app starts even if its storage never opens', async () => {
  // `startApp` passes no such storage and would wait for a notification that comes only after the
  // timeout, so the store is created directly.
  const { persistor } = createAppStore({
    slices: [userPreferencesPart],
    openStorage: () => new Promise(() => {}),
  });
  expect(persistor.getState().bootstrapped).toBe(false);
  // This is exactly the time after which the persistor stops waiting. It needs Jest's fake timers,
  // and a longer timeout there has to be matched here.
  await jest.advanceTimersByTimeAsync(10_000);
  expect(persistor.getState().bootstrapped).toBe(true);
});
