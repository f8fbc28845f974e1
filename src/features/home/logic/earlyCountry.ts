import type { CountryCode } from '@/base/constants/app';

/** The country that the user selected while the app was still loading. */
let storedCountry: CountryCode | undefined;

export const earlyCountry = () => storedCountry;
export const setEarlyCountry = (country: CountryCode) => void (storedCountry = country);

export function takeEarlyCountry() {
  const country = storedCountry;
  storedCountry = undefined;
  return country;
}
