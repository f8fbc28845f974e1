/*
 * Checks two decisions about patient profiles: whether a status counts as incomplete, judged by
 * its beginning in any letter case, and which profile is the account holder's if none is marked as
 * primary.
 */
import { toExtensions } from '@/base/helpers/fhir';
import { findAccountHolder, isProfileIncomplete } from './profileEntry';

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

// Only digits are compared, so both numbers of the second case become 971501000007, and two
// matches give no result.
test.each([
  ['only one person has', ['+971-501000007', '+971-501000008'], 'p0'],
  ['two people have', ['+971-501000007', '+971 50 100 0007'], undefined],
])('the account holder among unmarked profiles if %s the account’s number', (_, numbers, id) => {
  const profiles = numbers.map((value, index) => ({
    resource: { resourceType: 'Patient', id: `p${index}`, telecom: [{ system: 'phone', value }] } as const,
  }));
  expect(findAccountHolder(profiles as never, '+971-501000007')?.resource.id).toBe(id);
});
