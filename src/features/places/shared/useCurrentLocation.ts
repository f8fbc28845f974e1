import { useEffect, useState } from 'react';
import { convertToGST, isPastDate } from '@/base/helpers/marketTime';
import { getAddressDetailsFromGeoAPI } from '../data/addressDetails';
import { getAddressFromLocation } from '../data/geocoding';
import { getUserLocation } from './position';

/** The country, as the geocoding service writes it in the language in use. */
const emirates = ['United Arab Emirates', 'الإمارات العربية المتحدة'];

/** Whoever can't be placed counts as being there. */
async function isInUAE() {
  const place = await getUserLocation();
  const result = place && (await getAddressFromLocation(place));
  return !result?.address_components || emirates.includes(getAddressDetailsFromGeoAPI(result).countryName);
}

/** Whether the device is in the Emirates, not known at first, and the time of the market for the same screens. */
export function useCurrentLocation() {
  const [inUAE, setInUAE] = useState<boolean>();
  useEffect(() => {
    isInUAE().then(setInUAE, () => setInUAE(true));
  }, []);
  return { inUAE, convertToGST, isPastDate };
}
