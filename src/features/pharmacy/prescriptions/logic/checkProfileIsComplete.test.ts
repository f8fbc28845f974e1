/*
 * Runs `checkProfileIsComplete` on a table of profiles, from a missing one to one under review.
 */
import type { Patient } from 'fhir/r4';
import { toExtensions } from '@/base/helpers/fhir';
import { checkProfileIsComplete } from './checkProfileIsComplete';

/**
 * Sets just the two extensions that the function reads. The statuses have capitals because the
 * function converts them to lower case before it compares them.
 */
const profile = (status: string, completeProfile: boolean) => ({
  resource: { resourceType: 'Patient', extension: toExtensions({ status, completeProfile }) } as Patient,
});

// The flag alone doesn't decide: "Incomplete" fails with true, and "Under Review" passes with
// false.
test.each([
  ['no profile', undefined, true],
  ['a profile without extensions', { resource: { resourceType: 'Patient' } as Patient }, true],
  ['an incomplete profile', profile('Incomplete', true), false],
  ['a verified profile with missing fields', profile('Verified', false), false],
  ['a verified profile', profile('Verified', true), true],
  ['a profile under review', profile('Under Review', false), true],
])('a profile counts as complete for the pharmacy: %s', (_, entry, expected) => {
  expect(checkProfileIsComplete(entry)).toBe(expected);
});
