import type { LoggedInUser } from '@/base/store/slices/user';

/** The mobile number as the points programme writes it: without the "+". */
export const loyaltyMobile = ({
  countryCode,
  phoneNumber,
}: Pick<LoggedInUser, 'countryCode' | 'phoneNumber'>) => `${countryCode.slice(1)}${phoneNumber}`;
