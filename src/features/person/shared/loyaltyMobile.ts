import type { LoggedInUser } from '@/base/store/slices/user';

/** How the points programme writes a mobile number: without the "+". */
export const loyaltyMobile = ({
  countryCode,
  phoneNumber,
}: Pick<LoggedInUser, 'countryCode' | 'phoneNumber'>) => `${countryCode.slice(1)}${phoneNumber}`;
