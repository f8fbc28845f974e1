import { useEffect, useState } from 'react';
import { convertToGST, isPastDate } from '@/base/helpers/marketTime';
import { getAddressDetailsFromGeoAPI } from '../data/addressDetails';
import { getAddressFromLocation } from '../data/geocoding';
import { getUserLocation } from './position';

/** The name of the country, as the geocoding service returns it in English and in Arabic. */
const emiratesNames = ['United Arab Emirates', 'الإمارات العربية المتحدة'];

/** True also if the position or its country isn't known. */
async function isInUAE() {
  const position = await getUserLocation();
  const result = position && (await getAddressFromLocation(position));
  return (
    !result?.address_components || emiratesNames.includes(getAddressDetailsFromGeoAPI(result).countryName)
  );
}

/** Whether the device is in the Emirates (undefined at first), and helpers for the market's time. */
export function useCurrentLocation() {
  const [inUAE, setInUAE] = useState<boolean>();
  useEffect(() => {
    isInUAE().then(setInUAE, () => setInUAE(true));
  }, []);
  return { inUAE, convertToGST, isPastDate };
}
