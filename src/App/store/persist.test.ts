/*
 * Tests saving and restoring through the real store, with a map in memory in place of the device's
 * storage. A restart is a second store opened on the same file, so only what was flushed into it
 * can come back. The cases cover ordinary restarts, damaged entries, migrations, lack of room and
 * a storage that never answers. In the slots used here only the tokens are vital; doctors and
 * clinics stand for cached answers.
 */
import type { TextFile } from '@/platform/storage/types';
import { createAppStore } from './create';
import type { StatePart } from './parts';
import { createSignalAction, emptySlot, slotChanges } from './signals';
import { commonUIPart } from './slices/commonUI';
import { userPreferencesCreators, userPreferencesPart } from './slices/userPreferences';

const signals = Object.fromEntries(
  ['tokens', 'doctors', 'clinics'].map(name => [name, createSignalAction(name)]),
);
/**
 * The path makes the entry names that the tests write by hand, such as "velmocore.tokens".
 */
const slots = Object.entries(signals).map(([name, set]): StatePart => ({
  path: ['velmocore', name],
  initial: emptySlot,
  on: slotChanges(set),
  leave: slot => slot,
  vital: name === 'tokens',
}));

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
    // A method that reads this.room at each call, so a test can make room later by setting the
    // property.
    set(key, text) {
      // Only the lengths of the values count, not the names. The entry's own old text is left out
      // of the sum, because the new one takes its place.
      const others = [...stored].reduce((sum, [name, value]) => sum + (name === key ? 0 : value.length), 0);
      // Thrown before anything is changed, so the former text of the entry stays.
      if (others + text.length > this.room) throw new Error('QuotaExceeded');
      stored.set(key, text);
    },
  };
}

/**
 * Opens a store on the file and returns once its persistor has given its first notice. Calling it
 * again with the same file plays a restart.
 */
async function start(file: TextFile, migrations = []) {
  const created = createAppStore({
    parts: [...slots, commonUIPart, userPreferencesPart],
    workers: [],
    open: async () => file,
    migrations,
  });
  await new Promise<void>(resolve => {
    // Has to be subscribed before the file has been read, as only the first notice is waited for.
    // The notice must come later than this call, since the callback uses stop.
    const stop = created.persistor.subscribe(() => {
      stop();
      resolve();
    });
  });
  return created;
}

/**
 * A slot as it stands after a successful answer, for entries written by hand.
 */
const done = (data: object) => ({ isFetching: false, finished: true, error: null, data });

test('what was saved is there after a restart, and nothing is still being fetched', async () => {
  const file = device();
  const first = await start(file);
  first.store.dispatch(signals.doctors!.success({ name: 'Dr. Amal' }));
  // The second request leaves the earlier data in place but sets isFetching. Saved like that, the
  // slot would seem to be loading after the restart, though no request is running.
  first.store.dispatch(signals.doctors!.request());
  first.store.dispatch(userPreferencesCreators.setReduxCountryCode('SA'));
  // Without the flush the second store could read the file before the changes are in it.
  await first.persistor.flush();

  const { velmocore, userReducer } = (await start(file)).store.getState();
  expect(velmocore.doctors).toMatchObject({ isFetching: false, data: { name: 'Dr. Amal' } });
  expect(userReducer.storedCountryCode).toBe('SA');
});

test('after a crash the session and the preferences are left, and no answer', async () => {
  const file = device();
  const { store, persistor } = await start(file);
  store.dispatch(signals.tokens!.success({ token: 'mine' }));
  store.dispatch(signals.doctors!.success({ name: null }));
  store.dispatch(userPreferencesCreators.setReduxCountryCode('SA'));
  await persistor.flush();
  // Drops the slots that aren't vital. The tokens are marked vital and the preferences stay too,
  // so the patient remains signed in while an answer that may have caused the crash is gone.
  persistor.forgetAnswers();
  await persistor.flush();

  const { velmocore, userReducer } = (await start(file)).store.getState();
  expect([velmocore.doctors, velmocore.tokens!.data]).toEqual([emptySlot, { token: 'mine' }]);
  expect(userReducer.storedCountryCode).toBe('SA');
});

test('damaged, cut off or strange entries start afresh, the others are restored', async () => {
  // Four ways to be unusual or not: tokens is cut off in the middle of its JSON, doctors is valid
  // JSON but no slot, clinics is intact, and gone belongs to no part.
  const file = device({
    'velmocore.tokens': '{"isFetching":false,"finished":true,"data":{"acc',
    'velmocore.doctors': '"an older shape"',
    'velmocore.clinics': JSON.stringify(done({ city: 'Dubai' })),
    'velmocore.gone': JSON.stringify(done({ a: 1 })),
    userReducer: JSON.stringify({ storedCountryCode: 'AE', loggedInUser: { userId: '7' } }),
  });
  const { velmocore, userReducer } = (await start(file)).store.getState();
  expect(velmocore).toEqual({ tokens: emptySlot, doctors: emptySlot, clinics: done({ city: 'Dubai' }) });
  // Preferences that an older installation didn't know stay absent, all but one.
  expect(userReducer).toEqual({
    storedCountryCode: 'AE',
    loggedInUser: { userId: '7' },
    isLocationPermissionRequired: true,
  });
  // Nothing stays behind that no logout would reach.
  expect([...file.entries.keys()].sort()).toEqual(['userReducer', 'velmocore.clinics', 'version']);
});

test('a migration brings the state of an older version to today’s shape once', async () => {
  // Changes the entries in place and returns nothing. The guard is needed because an entry can be
  // absent.
  const rename = jest.fn((entries: Map<string, any>) => {
    const clinics = entries.get('velmocore.clinics');
    if (clinics) clinics.data = { clinics: clinics.data.facilities };
  });
  // Version 0 with one migration in the list means that this migration is still due.
  const file = device({
    version: '0',
    'velmocore.clinics': JSON.stringify(done({ facilities: ['Marina'] })),
  });
  const { store, persistor } = await start(file, [rename] as never);
  expect(store.getState().velmocore.clinics!.data).toEqual({ clinics: ['Marina'] });
  // Writes the new shape and the version before the next start. That start gets the same
  // migration, and the single call counted below shows that it was passed over.
  await persistor.flush();
  expect((await start(file, [rename] as never)).store.getState().velmocore.clinics!.data).toEqual({
    clinics: ['Marina'],
  });
  expect(rename).toHaveBeenCalledTimes(1);
});

test('a migration that fails costs what was stored, not the next start', async () => {
  // Throws whatever the entries hold, so the stored clinics can't be brought to today's shape.
  const fail = () => {
    throw new Error('an entry that no version has written');
  };
  const file = device({ version: '0', 'velmocore.clinics': JSON.stringify(done({ facilities: [] })) });
  const { store, persistor } = await start(file, [fail] as never);
  expect(store.getState().velmocore.clinics).toBe(emptySlot);
  store.dispatch(signals.clinics!.success({ clinics: ['Marina'] }));
  await persistor.flush();
  // Starts with the failing migration again. The new clinics come back only because it isn't tried
  // a second time; another failure would have cost them too.
  const next = (await start(file, [fail] as never)).store.getState();
  expect(next.velmocore.clinics!.data).toEqual({ clinics: ['Marina'] });
});

test('a full device drops cached answers, never the session', async () => {
  // With room for 6000, the 4500 characters of doctors fit alone. The 1500 of the tokens and the
  // JSON around both then exceed the limit, so doctors has to give way. The 9000 of clinics never
  // fit.
  const file = device({}, 6000);
  const { store, persistor } = await start(file);
  store.dispatch(signals.doctors!.success({ list: 'd'.repeat(4500) }));
  await persistor.flush();
  store.dispatch(signals.tokens!.success({ access_token: 't'.repeat(1500) }));
  store.dispatch(signals.clinics!.success({ list: 'c'.repeat(9000) }));
  await persistor.flush();

  const { velmocore } = (await start(file)).store.getState();
  expect(velmocore.tokens!.data.access_token).toHaveLength(1500);
  // Not even an empty device could hold this answer, so the slot starts from its initial value,
  // while the tokens beside it are whole.
  expect(velmocore.clinics).toBe(emptySlot);
});

test('a session that found no room is saved as soon as there is some', async () => {
  // Ten characters are less than the JSON of any slot, so the tokens can't be written at first.
  const file = device({}, 10);
  const { store, persistor } = await start(file);
  store.dispatch(signals.tokens!.success({ access_token: 'new' }));
  await persistor.flush();
  file.room = Infinity;
  // A change to another slot is enough to set off the next attempt; the tokens themselves aren't
  // dispatched again.
  store.dispatch(signals.clinics!.success({ city: 'Riyadh' }));
  await persistor.flush();
  expect((await start(file)).store.getState().velmocore.tokens!.data).toEqual({ access_token: 'new' });
});

test('a value that has no text keeps nothing else from being saved', async () => {
  const file = device();
  const { store, persistor } = await start(file);
  const circular: Record<string, unknown> = {};
  // JSON.stringify throws on an object that contains itself. The error has to stay with this
  // entry, or clinics, changed after it, would not be written.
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
  // Set after the first flush, so the calls it records belong to the change of clinics alone.
  // Rewriting doctors, with its 500 characters, would show up in the list.
  const written = jest.spyOn(file, 'set');
  store.dispatch(signals.clinics!.success({ city: 'Riyadh' }));
  await persistor.flush();
  expect(written.mock.calls.map(([key]) => key)).toEqual(['velmocore.clinics']);
});

test('a storage that never opens or fails lets the application start', async () => {
  // Built directly, because start would wait for the first notice before the clock could be moved.
  const { persistor } = createAppStore({
    parts: [...slots, userPreferencesPart],
    workers: [],
    // A promise that never settles: nothing but a time limit can end the waiting.
    open: () => new Promise(() => {}),
  });
  expect(persistor.getState().bootstrapped).toBe(false);
  // The limit has to lie within these ten seconds. Afterwards the store counts as bootstrapped
  // with its initial values, so the application isn't held back by the storage.
  await jest.advanceTimersByTimeAsync(10_000);
  expect(persistor.getState().bootstrapped).toBe(true);
});
