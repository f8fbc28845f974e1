import type { Patient } from 'fhir/r4';
import { toExtensions } from '@/base/helpers/fhir';
import { checkProfileIsComplete } from './checkProfileIsComplete';

const profile = (status: string, completeProfile: boolean) => ({
  resource: { resourceType: 'Patient', extension: toExtensions({ status, completeProfile }) } as Patient,
});

test.each([
  ['nobody', undefined, true],
  ['one without extensions', { resource: { resourceType: 'Patient' } as Patient }, true],
  ['an incomplete one', profile('Incomplete', true), false],
  ['a verified one that lacks something', profile('Verified', false), false],
  ['a verified one', profile('Verified', true), true],
  ['one that is looked at', profile('Under Review', false), true],
])('an entry of the family’s list is complete for the pharmacy: %s', (_, given, expected) => {
  expect(checkProfileIsComplete(given)).toBe(expected);
});
