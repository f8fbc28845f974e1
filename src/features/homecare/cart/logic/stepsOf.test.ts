/*
 * Checks how groups are split into steps, looking only at the service ids in each step.
 */
import { stepsOf } from './stepsOf';

const group = (id: string) => ({ services: [{ id }], availableDates: [{ date: `for ${id}` }] });
const idsIn = (groups: ReturnType<typeof stepsOf>) =>
  groups.map(({ services }) => services.map(({ id }) => id));
/**
 * The day needs no slots, because `stepsOf` only tests whether the list of common days is empty.
 */
const common = [{ date: '2027-01-01' }];

test.each([
  ['three visits are planned one by one', 'abc', common, [['a'], ['b'], ['c']]],
  ['of five the last ones are made together', 'abcde', common, [['a'], ['b'], ['c', 'd', 'e']]],
  ['where they can’t be, each has its own', 'abcd', [], [['a'], ['b'], ['c'], ['d']]],
])('%s', (_, names, days, steps) => expect(idsIn(stepsOf([...names].map(group), days))).toEqual(steps));
