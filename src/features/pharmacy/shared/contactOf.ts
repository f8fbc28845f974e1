import { isSameId } from '@/base/helpers/ids';
import type { LoggedInUser } from '@/base/store/slices/user';

/** The user's email address and phone number. The shop also finds their coupons by these. */
export function contactOf({ userId, email = '', mobileNumber, userProfileList }: LoggedInUser) {
  const profile = userProfileList.find(({ resource }) => isSameId(resource.id, userId))?.resource;
  const userEmail = profile?.telecom?.find(({ system }) => system === 'email')?.value ?? email;
  return { userEmail, userMobile: mobileNumber };
}
