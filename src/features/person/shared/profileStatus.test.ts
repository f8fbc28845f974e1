import { USER_PROFILE_STATUS } from '@/base/constants/profiles';
import { toExtensions } from '@/base/helpers/fhir';
import { displayedStatus, titleAndDescriptionForInvalidProfile } from './profileStatus';

const { INCOMPLETE_PROFILE, VERIFIED, VERIFICATION_PENDING, UNDER_REVIEW, REJECTED } = USER_PROFILE_STATUS;

test('only a profile under review or rejected has a text in place of its content', () => {
  const titles = [UNDER_REVIEW, REJECTED, VERIFICATION_PENDING].map(
    status => titleAndDescriptionForInvalidProfile(status).title,
  );
  expect(titles).toEqual(['This profile is under review', 'This profile couldn’t be approved', '']);
});

test.each([
  [{ completeProfile: false, status: VERIFIED }, INCOMPLETE_PROFILE],
  [{ completeProfile: true, status: VERIFIED }, VERIFIED],
  [{ status: VERIFICATION_PENDING }, VERIFICATION_PENDING],
])('a profile with %j is shown as “%s”', (facts, expected) => {
  expect(displayedStatus({ resourceType: 'Patient', extension: toExtensions(facts) })).toBe(expected);
});
