import type { Coordinates } from '@/platform/position';
import { getAddressDetailsFromGeoAPI, type SavedAddress } from '../data/addressDetails';
import { getAddressFromLocation, getPlace } from '../data/geocoding';
import { parseLatLong } from '../shared/latLong';
import { isLatLongServiceable } from '../shared/zones';

/** A point on the map, a place that the search has found, or an address that is known already. */
export type Sought =
  | { point: Coordinates; /** The map stands there already. */ isUnderPin?: true }
  | { placeId: string }
  | { address: SavedAddress };

export interface Found {
  details: SavedAddress;
  /** There is an address at all. */
  isLocationFound: boolean;
  isServiceable: boolean;
}

const toSixDecimals = ({ latitude, longitude }: Coordinates) => ({
  latitude: latitude.toFixed(6),
  longitude: longitude.toFixed(6),
});

/** Names a place, and says whether anything is delivered there. */
export async function lookUp(sought: Sought): Promise<Found> {
  if ('address' in sought) return { details: sought.address, isLocationFound: true, isServiceable: true };
  const result =
    'point' in sought
      ? await getAddressFromLocation(toSixDecimals(sought.point))
      : await getPlace(sought.placeId);
  const details = getAddressDetailsFromGeoAPI(result);
  const place = parseLatLong(details.latLong);
  const isLocationFound = !!details.areaName && !!place;
  const isServiceable = isLocationFound && (await isLatLongServiceable(place.latitude, place.longitude));
  return { details, isLocationFound, isServiceable };
}
