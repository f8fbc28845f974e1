/*
 * Checks which visits are kept apart and which are combined, by comparing the service ids of each
 * planned visit.
 */
import { planVisits } from './planVisits';

const group = (id: string) => ({ services: [{ id }], availableDates: [{ date: `for ${id}` }] });
const idsIn = (groups: ReturnType<typeof planVisits>) =>
  groups.map(({ services }) => services.map(({ id }) => id));
/**
 * With `false` the day exists but its only slot is taken, which has to give the same plan as
 * having no common day.
 */
const dayWith = (availability: boolean) => [
  { date: '2027-01-01', MORNING: { fromTime: '08:00', availability } },
];
const common = dayWith(true);

test.each([
  ['three visits are planned one by one', 'abc', common, [['a'], ['b'], ['c']]],
  ['of five visits the last three are combined', 'abcde', common, [['a'], ['b'], ['c', 'd', 'e']]],
  ['without a common day none are combined', 'abcd', [], [['a'], ['b'], ['c'], ['d']]],
  ['if the common day is full none are combined', 'abcd', dayWith(false), [['a'], ['b'], ['c'], ['d']]],
])('%s', (_, names, days, steps) => expect(idsIn(planVisits([...names].map(group), days))).toEqual(steps));
