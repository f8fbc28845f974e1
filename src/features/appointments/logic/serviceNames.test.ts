/*
 * Checks how serviceNames shortens a list of booked services to a name, an optional package name
 * and a count of what is left out. The table runs in the default test language, and a separate
 * test switches to Arabic to check the separator.
 */
import type { Extension } from 'fhir/r4';
import { setTestLanguage } from '../../../../testing/setTestLanguage';
import { serviceNames } from './serviceNames';

/**
 * Fields that are undefined or empty are left out of the nested extensions, so a service without a
 * package has no packageName entry.
 */
const entry = (serviceType: string, name: string, packageName?: string): Extension => ({
  url: 'service',
  extension: Object.entries({ serviceType, name, packageName }).flatMap(([url, valueString]) =>
    valueString ? { url, valueString } : [],
  ),
});
const service = (name: string, packageName?: string) => entry('Services', name, packageName);
/**
 * At 41 characters this exceeds the limit of 35, so it is shown alone and two of three names are
 * hidden.
 */
const long = 'A blood test before a long journey abroad';

// Services are listed before packages whatever their order in the input: Heart, ECG, Bath gives
// "ECG, Bath" and hides one.
test.each([
  ['nothing', [], { name: '' }],
  ['a service', [service('ECG')], { name: 'ECG' }],
  ['a service of a package', [service('ECG', 'Heart')], { name: 'ECG', packageName: 'Heart' }],
  [
    'three services, one of a package',
    [service('ECG', 'Heart'), service('Bath'), service('Drip')],
    { name: 'ECG, Bath', packageName: 'Heart' },
  ],
  [
    'three services of one package',
    [service('ECG', 'Heart'), service('Bath', 'Heart'), service('Drip', 'Heart')],
    { name: 'ECG, Bath', hiddenCount: 1 },
  ],
  ['two services', [service('ECG'), service('Bath')], { name: 'ECG, Bath' }],
  ['a long name first', [service(long), service('Bath'), service('Drip')], { name: long, hiddenCount: 2 }],
  ['packages alone', [entry('Packages', 'Heart')], { name: 'Heart', isPackage: true }],
  [
    'packages and services',
    [entry('Packages', 'Heart'), service('ECG'), service('Bath')],
    { name: 'ECG, Bath', hiddenCount: 1 },
  ],
])('%s', (_, entries, lines) => {
  expect(serviceNames(entries)).toEqual(lines);
});

test('in Arabic the names are separated by an Arabic comma', async () => {
  await setTestLanguage('ar');
  expect(serviceNames([service('تخطيط القلب'), service('استحمام')]).name).toBe('تخطيط القلب، استحمام');
  await setTestLanguage('en');
});
