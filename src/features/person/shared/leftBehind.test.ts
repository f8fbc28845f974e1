import { leftBehind } from './leftBehind';

const jeddah = { country: 'Saudi Arabia', state: 'Makkah', city: 'Jeddah', area: 'Al Hamra' };

it.each([
  ['another city', jeddah, 'city', 'Riyadh', ['area']],
  ['another region', jeddah, 'state', 'Riyadh', ['city', 'area']],
  ['another country', jeddah, 'country', 'Bahrain', ['state', 'city', 'area']],
  ['the same city again', jeddah, 'city', 'Jeddah', []],
  ['a city for an area that was typed first', { area: 'Al Hamra' }, 'city', 'Jeddah', []],
  // Nobody knows whether the city lies there.
  [
    'a region for a city that was known without one',
    { ...jeddah, state: '' },
    'state',
    'Riyadh',
    ['city', 'area'],
  ],
] as const)('%s empties what lay in the former one', (_, shown, part, chosen, emptied) => {
  expect(leftBehind(shown, part, chosen)).toEqual(emptied);
});
