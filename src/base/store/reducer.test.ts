/*
 * Runs sequences of actions through the root reducer and checks which slots change, which are
 * emptied and which stay the same objects. The declarations at the top register three requests
 * with different owners, and the reducer is built from them plus one small user slice that holds
 * the active patient. The tests share that reducer but no state, as each folds its actions from
 * the initial state. Declarations do persist, so the one added in the last test stays registered.
 */
import { addDeclaration } from './declarations';
import { endSession, leaveMarket, type StatePart } from './parts';
import { createRootReducer } from './reducer';
import { createSignalAction, emptySlot, type RequestState } from './signals';
import { createStoreParts } from './storeParts';

const profile = createSignalAction('PROFILE_API');
const vitals = createSignalAction('VITALS_API');
const countries = createSignalAction('COUNTRIES_API');
const createWorker = () => undefined;
// `profile` names no owner and counts as the account's data: it outlives a change of patient, but
// not the end of the session.
addDeclaration({
  keys: ['velmocore'],
  rows: {
    profile: { command: 'PROFILE', slot: 'profile' },
    countries: { command: 'COUNTRIES', slot: 'countries', owner: 'everyone' },
  },
  createWorker,
});
// Two keys for one request give two slots, so a single `vitals` signal has to fill both.
addDeclaration({
  keys: ['velmocore', 'teleconsultant'],
  rows: { vitals: { command: 'VITALS', slot: 'vitals', owner: 'patient' } },
  createWorker,
});

type Answers = Record<'profile' | 'countries' | 'vitals' | 'late', RequestState>;
interface TestState {
  velmocore: Answers;
  teleconsultant: Answers;
  dod: Answers;
  user: { id: string };
}

const userSlice: StatePart<{ id: string }> = {
  path: ['user'],
  initial: { id: '' },
  on: { CHOOSE: (_, { id }: { id: string }) => ({ id }) },
  // Returning the same object keeps the newly chosen id when the other parts are reset.
  reset: user => user,
};
const reduce = createRootReducer<TestState>(createStoreParts([userSlice]), state => state.user.id);
const choose = (id: string) => ({ type: 'CHOOSE', id });
/**
 * Choosing "mona" first resets nothing, because no patient was active before.
 */
const allAnswers = [
  choose('mona'),
  profile.success({ of: 'mona' }),
  vitals.success({ of: 'mona' }),
  countries.success({ AE: 1 }),
];
const reduceAll = (...actions: { type: string }[]) =>
  actions.reduce((state, action) => reduce(state, action), reduce(undefined, { type: '' }));

test('one signal updates all slots of its request, and leaves the others untouched', () => {
  const before = reduceAll(choose('mona'), profile.success({ of: 'mona' }));
  const state = reduce(before, vitals.success({ pulse: 60 }));
  expect(state.velmocore.vitals.data).toEqual({ pulse: 60 });
  expect(state.teleconsultant.vitals).toEqual(state.velmocore.vitals);
  // `toBe` compares identity: an untouched slot must not even be copied.
  expect(state.velmocore.profile).toBe(before.velmocore.profile);
  expect(state.user).toBe(before.user);
});

test('a change of patient deletes the last patient’s data, and keeps the account’s and everyone’s', () => {
  const { velmocore, teleconsultant } = reduceAll(...allAnswers, choose('son'));
  expect([velmocore.vitals, teleconsultant.vitals]).toEqual([emptySlot, emptySlot]);
  expect(velmocore.profile.data).toEqual({ of: 'mona' });
  expect(velmocore.countries.data).toEqual({ AE: 1 });
});

test('the end of a session only leaves data that belongs to everyone', () => {
  const { velmocore } = reduceAll(...allAnswers, endSession());
  expect(velmocore).toMatchObject({ profile: emptySlot, vitals: emptySlot, countries: { data: { AE: 1 } } });
});

test('a change of market deletes all answers', () => {
  const { velmocore } = reduceAll(...allAnswers, leaveMarket());
  expect(velmocore).toMatchObject({ profile: emptySlot, vitals: emptySlot, countries: emptySlot });
});

test('a signal updates its slot from the moment its module is loaded', () => {
  const late = createSignalAction('LATE_API');
  const before = reduceAll(late.success({ round: 1 }));
  // Declared after the reducer was built and after round 1 was sent. That answer had no slot to go
  // to and is lost; only round 2 arrives.
  addDeclaration({ keys: ['dod'], rows: { late: { command: 'LATE', slot: 'late' } }, createWorker });
  expect(before.dod.late).toBeUndefined();
  expect(reduce(before, late.success({ round: 2 })).dod.late.data).toEqual({ round: 2 });
});
