import { isUpdateForced } from './versions';

test.each([
  ['5.1.2', { minVersion: '5.1.10' }, true],
  ['5.10.0', { minVersion: '5.9.9' }, false],
  ['5.2', { minVersion: '5.2.0' }, false],
  ['5.3-beta', { minVersion: '5.1' }, true],
  ['5.2.0', { minVersion: '5.2.0', specificVersion: '5.2.0' }, true],
  ['5.2.1', { minVersion: '5.0.0', specificVersion: '5.2.1.0' }, false],
  ['5.2.1', {}, false],
  ['', { minVersion: '1.0.0', specificVersion: '' }, false],
])('whether the app has to update from %s if the server answers %j', (installed, record, isForced) => {
  expect(isUpdateForced(installed, record)).toBe(isForced);
});
