import type { LoggedInUser } from '@/base/store/slices/user';

/** The person's email address and telephone number, by which the shop also knows their coupons. */
export function contactOf({ userId, email = '', mobileNumber, userProfileList }: LoggedInUser) {
  const own = userProfileList.find(({ resource }) => String(resource.id) === String(userId))?.resource;
  const userEmail = own?.telecom?.find(({ system }) => system === 'email')?.value ?? email;
  return { userEmail, userMobile: mobileNumber };
}
