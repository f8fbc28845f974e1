import { sinceReading } from './reminder';

it.each([
  [-1, undefined],
  [undefined, undefined],
  [0, 'days 0'],
  [6, 'days 6'],
  [7, 'weeks 1'],
  [20, 'weeks 2'],
  [29, 'weeks 3'],
  [30, 'months 1'],
  [59, 'months 1'],
  [365, 'months 12'],
])('%s days are %s', (days, expected) => {
  const { key = '', count } = sinceReading(days) ?? {};
  expect(key ? `${key.split('.')[1]} ${count}` : undefined).toBe(expected);
});
