import type { LoggedInUser } from '@/base/store/slices/user';

/** Where the shop reaches somebody, and by what its coupons know them. */
export function contactOf({ userId, email = '', mobileNumber, userProfileList }: LoggedInUser) {
  const own = userProfileList.find(({ resource }) => String(resource.id) === String(userId))?.resource;
  const userEmail = own?.telecom?.find(({ system }) => system === 'email')?.value ?? email;
  return { userEmail, userMobile: mobileNumber };
}
