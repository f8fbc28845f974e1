import type { Field } from '../../fields';

/** The address in use, as far as the floors below the features read it. */
export interface DeliveryAddress {
  id?: string;
  latLong?: string;
  cityName?: string;
  addressType?: string;
}

/** Where things are brought to. */
export const placeFields = {
  /** The end of a session leaves the area alone (`forgetUser`). */
  epharmacyUserAddress: {
    initial: {} as DeliveryAddress,
    sets: { setEpharmacyUserAddress: 'SET_USER_EPHARM_ADDRESS' },
    owner: 'everyone',
  },
  zoneData: { isMixed: true, initial: '' as unknown, sets: { setZoneInRedux: 'SET_ZONE_DATA' } },
  isLocationPermissionRequired: {
    initial: true,
    sets: { setIsLocationPermissionRequired: 'SET_LOCATION_PERMISSION_REQUIRED' },
    owner: 'everyone',
  },
} satisfies Record<string, Field>;
