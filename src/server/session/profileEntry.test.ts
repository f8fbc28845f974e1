import { toExtensions } from '@/base/helpers/fhir';
import { isProfileIncomplete } from './profileEntry';

test.each([
  ['incomplete', true],
  ['Incomplete profile', true],
  ['INCOMPLETE_PROFILE', true],
  ['incomplete-profile', true],
  ['complete', false],
  ['Verified', false],
  [undefined, false],
])('a profile with the status %s is incomplete: %s', (status, isIncomplete) =>
  expect(
    isProfileIncomplete({ resource: { resourceType: 'Patient', extension: toExtensions({ status }) } }),
  ).toBe(isIncomplete),
);
