import { declare } from './declarations';
import { endSession, leaveMarket, type StatePart } from './parts';
import { createPartsInUse } from './partsInUse';
import { createRootReducer } from './reducer';
import { createSignalAction, emptySlot, type RequestState } from './signals';

const profile = createSignalAction('PROFILE_API');
const vitals = createSignalAction('VITALS_API');
const countries = createSignalAction('COUNTRIES_API');
const workerOf = () => undefined;
declare({
  keys: ['velmocore'],
  rows: {
    profile: { command: 'PROFILE', slot: 'profile' },
    countries: { command: 'COUNTRIES', slot: 'countries', owner: 'everyone' },
  },
  workerOf,
});
declare({
  keys: ['velmocore', 'teleconsultant'],
  rows: { vitals: { command: 'VITALS', slot: 'vitals', owner: 'patient' } },
  workerOf,
});

type Filled = Record<'profile' | 'countries' | 'vitals' | 'late', RequestState>;
interface Known {
  velmocore: Filled;
  teleconsultant: Filled;
  dod: Filled;
  user: { id: string };
}

const inUse: StatePart<{ id: string }> = {
  path: ['user'],
  initial: { id: '' },
  on: { CHOOSE: (_, { id }: { id: string }) => ({ id }) },
  leave: user => user,
};
const reduce = createRootReducer<Known>(createPartsInUse([inUse]), state => state.user.id);
const choose = (id: string) => ({ type: 'CHOOSE', id });
const filled = [
  choose('mona'),
  profile.success({ of: 'mona' }),
  vitals.success({ of: 'mona' }),
  countries.success({ AE: 1 }),
];
const after = (...actions: { type: string }[]) =>
  actions.reduce((state, action) => reduce(state, action), reduce(undefined, { type: '' }));

test('one signal fills all its slots and leaves the others untouched', () => {
  const before = after(choose('mona'), profile.success({ of: 'mona' }));
  const state = reduce(before, vitals.success({ pulse: 60 }));
  expect(state.velmocore.vitals.data).toEqual({ pulse: 60 });
  expect(state.teleconsultant.vitals).toEqual(state.velmocore.vitals);
  expect(state.velmocore.profile).toBe(before.velmocore.profile);
  expect(state.user).toBe(before.user);
});

test('another patient finds nothing of the one before, the account and the countries stay', () => {
  const { velmocore, teleconsultant } = after(...filled, choose('son'));
  expect([velmocore.vitals, teleconsultant.vitals]).toEqual([emptySlot, emptySlot]);
  expect(velmocore.profile.data).toEqual({ of: 'mona' });
  expect(velmocore.countries.data).toEqual({ AE: 1 });
});

test('the end of a session leaves only what is everyone’s', () => {
  const { velmocore } = after(...filled, endSession());
  expect(velmocore).toMatchObject({ profile: emptySlot, vitals: emptySlot, countries: { data: { AE: 1 } } });
});

test('of one market nothing is left in the other', () => {
  const { velmocore } = after(...filled, leaveMarket());
  expect(velmocore).toMatchObject({ profile: emptySlot, vitals: emptySlot, countries: emptySlot });
});

test('a signal whose module comes later fills its slot from then on', () => {
  const late = createSignalAction('LATE_API');
  const before = after(late.success({ round: 1 }));
  declare({ keys: ['dod'], rows: { late: { command: 'LATE', slot: 'late' } }, workerOf });
  expect(before.dod.late).toBeUndefined();
  expect(reduce(before, late.success({ round: 2 })).dod.late.data).toEqual({ round: 2 });
});
