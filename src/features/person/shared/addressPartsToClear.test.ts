import { addressPartsToClear } from './addressPartsToClear';

const jeddah = { country: 'Saudi Arabia', state: 'Makkah', city: 'Jeddah', area: 'Al Hamra' };

it.each([
  ['another city', jeddah, 'city', 'Riyadh', ['area']],
  ['another region', jeddah, 'state', 'Riyadh', ['city', 'area']],
  ['another country', jeddah, 'country', 'Bahrain', ['state', 'city', 'area']],
  ['the same city again', jeddah, 'city', 'Jeddah', []],
  ['a city for an area that was typed first', { area: 'Al Hamra' }, 'city', 'Jeddah', []],
  // The city may lie in another region.
  [
    'a region for a city that was known without one',
    { ...jeddah, state: '' },
    'state',
    'Riyadh',
    ['city', 'area'],
  ],
] as const)(
  'choosing %s clears the parts that lay in the former one',
  (_, address, part, newValue, partsToClear) => {
    expect(addressPartsToClear(address, part, newValue)).toEqual(partsToClear);
  },
);
