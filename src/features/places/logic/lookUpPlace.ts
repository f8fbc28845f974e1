import type { Coordinates } from '@/platform/position';
import { getAddressDetailsFromGeoAPI, type SavedAddress } from '../data/addressDetails';
import { getAddressFromLocation, getPlace } from '../data/geocoding';
import { parseLatLong } from '../shared/latLong';
import { isLatLongServiceable } from '../shared/zones';

/** The place to look up: a position on the map, a suggestion of the search, or an address that is already known. */
export type PlaceQuery =
  | { point: Coordinates; /** The map already shows this position. */ isUnderPin?: true }
  | { placeId: string }
  | { address: SavedAddress };

export interface PlaceResult {
  details: SavedAddress;
  /** The position has an address. */
  isLocationFound: boolean;
  isServiceable: boolean;
}

const toSixDecimals = ({ latitude, longitude }: Coordinates) => ({
  latitude: latitude.toFixed(6),
  longitude: longitude.toFixed(6),
});

/** Finds the address of a place, and whether the pharmacy delivers there. */
export async function lookUpPlace(query: PlaceQuery): Promise<PlaceResult> {
  if ('address' in query) return { details: query.address, isLocationFound: true, isServiceable: true };
  const result =
    'point' in query
      ? await getAddressFromLocation(toSixDecimals(query.point))
      : await getPlace(query.placeId);
  const details = getAddressDetailsFromGeoAPI(result);
  const position = parseLatLong(details.latLong);
  const isLocationFound = !!details.areaName && !!position;
  const isServiceable =
    isLocationFound && (await isLatLongServiceable(position.latitude, position.longitude));
  return { details, isLocationFound, isServiceable };
}
