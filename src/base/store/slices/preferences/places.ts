import type { Field } from '../../fields';

/** Where things are brought to. */
export const placeFields = {
  epharmacyUserAddress: {
    initial: {} as Record<string, any>,
    sets: { setEpharmacyUserAddress: 'SET_USER_EPHARM_ADDRESS' },
  },
  zoneData: { isMixed: true, initial: '' as any, sets: { setZoneInRedux: 'SET_ZONE_DATA' } },
  isLocationPermissionRequired: {
    initial: true,
    sets: { setIsLocationPermissionRequired: 'SET_LOCATION_PERMISSION_REQUIRED' },
  },
} satisfies Record<string, Field>;
