import { useEffect, useState } from 'react';
import { convertToGST, isPastDate } from '@/base/helpers/marketTime';
import { getLocalizedText } from '@/base/texts/text';
import { getAddressDetailsFromGeoAPI } from '../data/addressDetails';
import { getAddressFromLocation } from '../data/geocoding';
import { getUserLocation } from './position';

/** Whoever can't be placed counts as being in the Emirates. */
async function isInUAE() {
  const place = await getUserLocation();
  const result = place && (await getAddressFromLocation(place));
  if (!result?.address_components) return true;
  const { countryName } = getAddressDetailsFromGeoAPI(result);
  return countryName === getLocalizedText('EpharmacyAddress.CountryUAE');
}

/** Whether the device is in the Emirates, not known at first, and the time of the market for the same screens. */
export function useCurrentLocation() {
  const [inUAE, setInUAE] = useState<boolean>();
  useEffect(() => {
    isInUAE().then(setInUAE, () => setInUAE(true));
  }, []);
  return { inUAE, convertToGST, isPastDate };
}
