/** A place in words, as the geocoding service names it. */
export interface AddressDetails {
  cityName: string;
  locality: string;
  stateName: string;
  postalCode: string;
  subAreaName: string;
  countryName: string;
  neighborhood: string;
  /** The smallest part of the city that people know the place by. */
  areaName: string;
  premiseName: string;
  /** Absent where there is no street. */
  streetName?: string;
  /** Latitude and longitude with a comma between them. */
  latLong: string;
  formattedAddress: string;
}

/** An address to which things are delivered, as the address service keeps it. */
export interface SavedAddress extends Partial<AddressDetails> {
  id?: string;
  userId?: string;
  /** Who receives what is delivered. */
  userName?: string;
  /** "+971-501234567" */
  mobileNumber?: string;
  buildingName?: string;
  flatNumber?: string;
  landmark?: string;
  /** "Home", "Office", or the person's own word. */
  addressType?: string;
  primary?: boolean;
  /** The one in use. */
  selected?: boolean;
}

declare module '@/server/network/commonService' {
  interface IdentityData {
    addresses?: SavedAddress[];
  }
}

/** An answer of the geocoding service, as far as it is read. */
export interface GeocodingResult {
  address_components?: { long_name: string; types: string[] }[];
  formatted_address?: string;
  geometry?: { location?: { lat: number; lng: number } };
}

const nowhere: AddressDetails = {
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

/** What each part of an address fills. */
const fieldsOf: Record<string, (keyof AddressDetails)[] | undefined> = {
  locality: ['cityName', 'locality'],
  administrative_area_level_1: ['stateName'],
  postal_code: ['postalCode'],
  sublocality: ['subAreaName'],
  country: ['countryName'],
  neighborhood: ['neighborhood', 'areaName'],
  premise: ['premiseName'],
  route: ['streetName'],
};

/** Where a place has no neighbourhood, the first of these names its area. */
const widerAreas = new Set([
  'sublocality',
  'administrative_area_level_2',
  'administrative_area_level_1',
  'locality',
]);

/** The record of a place that was found; an empty one where none was. */
export function getAddressDetailsFromGeoAPI(result?: GeocodingResult): AddressDetails {
  const details = { ...nowhere, formattedAddress: result?.formatted_address ?? '' };
  const { location } = result?.geometry ?? {};
  if (location) details.latLong = `${location.lat},${location.lng}`;
  for (const part of result?.address_components ?? []) {
    for (const type of part?.types ?? []) {
      for (const field of fieldsOf[type] ?? []) details[field] = part.long_name;
      if (widerAreas.has(type)) details.areaName ||= part.long_name;
    }
  }
  return details;
}
