import { USER_PROFILE_STATUS } from '@/base/constants/profiles';
import { titleAndDescriptionForInvalidProfile } from './profileStatus';

const { VERIFICATION_PENDING, UNDER_REVIEW, REJECTED } = USER_PROFILE_STATUS;

test('only a profile under review or rejected has a text in place of its content', () => {
  const titles = [UNDER_REVIEW, REJECTED, VERIFICATION_PENDING].map(
    status => titleAndDescriptionForInvalidProfile(status).title,
  );
  expect(titles).toEqual(['This profile is under review', 'This profile couldn’t be approved', '']);
});
