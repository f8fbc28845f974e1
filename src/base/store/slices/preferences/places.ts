import type { Field } from '../../fields';

/** The selected delivery address, with the fields that code below the features reads. */
export interface DeliveryAddress {
  id?: string;
  latLong?: string;
  cityName?: string;
  addressType?: string;
}

/** Where the user wants deliveries. */
export const placeFields = {
  /** At the end of a session, `forgetUser` deletes the address but keeps its area. */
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
