/** A place, as the geocoding service describes it. */
export interface AddressDetails {
  cityName: string;
  locality: string;
  stateName: string;
  postalCode: string;
  subAreaName: string;
  countryName: string;
  neighborhood: string;
  /** The smallest area that has a commonly used name. */
  areaName: string;
  premiseName: string;
  /** Absent where there is no street. */
  streetName?: string;
  /** Latitude and longitude with a comma between them. */
  latLong: string;
  formattedAddress: string;
}

/** An address for deliveries, as the address service stores it. */
export interface SavedAddress extends Partial<AddressDetails> {
  id?: string;
  userId?: string;
  /** The person who receives the delivery. */
  userName?: string;
  /** "+971-501234567" */
  mobileNumber?: string;
  buildingName?: string;
  flatNumber?: string;
  landmark?: string;
  /** "Home", "Office", or a name that the user has typed. */
  addressType?: string;
  primary?: boolean;
  /** The address that was chosen last, on any phone. `markAddressInUse` marks the one in use on this phone instead. */
  selected?: boolean;
}

declare module '@/server/network/commonService' {
  interface IdentityData {
    addresses?: SavedAddress[];
  }
}

/** The fields of the geocoding service's answer that the app reads. */
export interface GeocodingResult {
  address_components?: { long_name: string; types: string[] }[];
  formatted_address?: string;
  geometry?: { location?: { lat: number; lng: number } };
}

const emptyDetails: AddressDetails = {
  cityName: '',
  locality: '',
  stateName: '',
  postalCode: '',
  subAreaName: '',
  countryName: '',
  neighborhood: '',
  areaName: '',
  premiseName: '',
  latLong: '',
  formattedAddress: '',
};

/** The fields that each type of address component fills. */
const fieldsByType: Record<string, (keyof AddressDetails)[] | undefined> = {
  locality: ['cityName', 'locality'],
  administrative_area_level_1: ['stateName'],
  postal_code: ['postalCode'],
  sublocality: ['subAreaName'],
  country: ['countryName'],
  neighborhood: ['neighborhood', 'areaName'],
  premise: ['premiseName'],
  route: ['streetName'],
};

/** If a place has no neighbourhood, the first component of these types names its area. */
const widerAreas = new Set([
  'sublocality',
  'administrative_area_level_2',
  'administrative_area_level_1',
  'locality',
]);

/** Converts a result of the geocoding service. Without a result, all fields are empty. */
export function getAddressDetailsFromGeoAPI(result?: GeocodingResult): AddressDetails {
  const details = { ...emptyDetails, formattedAddress: result?.formatted_address ?? '' };
  const { location } = result?.geometry ?? {};
  if (location) details.latLong = `${location.lat},${location.lng}`;
  for (const part of result?.address_components ?? []) {
    for (const type of part?.types ?? []) {
      for (const field of fieldsByType[type] ?? []) details[field] = part.long_name;
      if (widerAreas.has(type)) details.areaName ||= part.long_name;
    }
  }
  return details;
}
