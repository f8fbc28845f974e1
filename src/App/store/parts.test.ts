/*
 * Checks the root reducer on a small state with one part for the patient in use and four request
 * slots of different owners. Actions are folded over the initial state, then the tests look at
 * what was filled, emptied or left as the same object.
 */
import { createRootReducer, emptiedFor, endSession, type StatePart } from './parts';
import { createSignalAction, emptySlot, slotChanges } from './signals';

const [profile, vitals, countries] = ['PROFILE', 'VITALS', 'COUNTRIES'].map(name =>
  createSignalAction(`${name}_API`),
);
const slot = (
  path: string[],
  signals: typeof profile,
  owner: 'everyone' | 'account' | 'patient',
): StatePart => ({
  path,
  initial: emptySlot,
  on: slotChanges(signals!),
  leave: emptiedFor(owner, emptySlot),
});
const inUse: StatePart = {
  path: ['user'],
  initial: { id: '' },
  on: { CHOOSE: (_, { id }) => ({ id }) },
  // The choice itself has to survive the leaving that it sets off, or the newly chosen id would be
  // lost.
  leave: user => user,
};
/**
 * Two slots listen to the same vitals signal, at different places, so one action must reach both.
 */
const reduce = createRootReducer(
  [
    inUse,
    slot(['core', 'profile'], profile, 'account'),
    slot(['core', 'vitals'], vitals, 'patient'),
    slot(['consultation', 'vitals'], vitals, 'patient'),
    slot(['core', 'countries'], countries, 'everyone'),
  ],
  state => state.user.id,
);
const choose = (id: string) => ({ type: 'CHOOSE', id }) as any;
const filled = [
  choose('mona'),
  profile!.success({ of: 'mona' }),
  vitals!.success({ of: 'mona' }),
  countries!.success({ AE: 1 }),
];
/**
 * No part listens to the empty type, so the first call with an undefined state gives the initial
 * state.
 */
const after = (...actions: any[]) =>
  actions.reduce((state, action) => reduce(state, action), reduce(undefined, { type: '' }));

test('one signal fills all its slots and leaves the others untouched', () => {
  const before = after(choose('mona'));
  const state = reduce(before, vitals!.success({ pulse: 60 }));
  expect(state.core.vitals.data).toEqual({ pulse: 60 });
  expect(state.consultation.vitals).toEqual(state.core.vitals);
  // Compared by identity: only the records along a changed path are copied, so selectors on other
  // slots see no change.
  expect(state.core.profile).toBe(before.core.profile);
  expect(state.user).toBe(before.user);
});

test('another patient finds nothing of the one before, the account and the countries stay', () => {
  // The patient goes from "mona" to "son". Since the former id isn't empty and differs from the
  // new one, the parts are asked what they leave for "patient", and both vitals slots go back to
  // their initial object.
  const state = after(...filled, choose('son'));
  expect(state.core.vitals).toBe(emptySlot);
  expect(state.consultation.vitals).toBe(emptySlot);
  expect(state.core.profile.data).toEqual({ of: 'mona' });
  expect(state.core.countries.data).toEqual({ AE: 1 });
});

test('the end of a session leaves only what is everyone’s', () => {
  // Leaving with "session" empties the slots of the account as well as those of the patient.
  const { core } = after(...filled, endSession());
  expect(core).toMatchObject({ profile: emptySlot, vitals: emptySlot, countries: { data: { AE: 1 } } });
});
