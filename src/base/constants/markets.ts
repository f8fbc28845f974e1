import { settings } from '@/platform/settings';

/** The phone numbers of the call centres for consultations. */
export const CALL_CENTER_AT = { UAE: settings.callCentreAE ?? '', KSA: settings.callCentreSA ?? '' };

/**
 * The ambulance's number by the phone's time zone. In the other country, each of these numbers reaches the fire
 * brigade. `ABROAD` works in both countries, too.
 */
export const AMBULANCE_AT: Record<string, string> = {
  'Asia/Dubai': '998',
  'Asia/Riyadh': '997',
  ABROAD: '112',
};

/** The calling code of mobile numbers until a country is selected. */
export const DEFAULT_SELECTED_COUNTRY_DATA = { COUNTRY_CODE: '+971' } as const;

export interface Country {
  countryId: string | number;
  /** The calling code with its "+". */
  countryCode: string;
  /** The URL of the flag's image. */
  flagPath: string;
  flag?: string;
  en: string;
  ar: string;
}

/** The id of the United Arab Emirates in the server's list of countries. */
export const UAE_COUNTRY_ID = '1';

/** The country in the fields for mobile numbers until the list of countries is loaded. */
export const defaultCountryCodes: Record<string, Country | undefined> = {
  AE: {
    countryId: UAE_COUNTRY_ID,
    countryCode: '+971',
    flagPath: '',
    en: 'United Arab Emirates',
    ar: 'الإمارات العربية المتحدة',
  },
  SA: {
    countryId: '2',
    countryCode: '+966',
    flagPath: '',
    en: 'Saudi Arabia',
    ar: 'المملكة العربية السعودية',
  },
};

const emptyDetails = {
  postalCode: '',
  neighborhood: '',
  premiseName: '',
  flatNumber: '',
  buildingName: '',
  landmark: '',
  addressType: '',
};

/** The delivery addresses until the user selects one or the server sends one. */
export const defaultAddresses: Record<string, Record<string, string> | undefined> = {
  AE: {
    ...emptyDetails,
    cityName: 'Dubai',
    locality: 'Dubai',
    stateName: 'Dubai',
    subAreaName: 'Business Bay',
    areaName: 'Business Bay',
    countryName: 'United Arab Emirates',
    latLong: '25.1850096,55.2655971',
    formattedAddress: 'Business Bay, Dubai, United Arab Emirates',
  },
  SA: {
    ...emptyDetails,
    cityName: 'Riyadh',
    locality: 'Riyadh',
    stateName: 'Riyadh Province',
    subAreaName: 'Al Olaya',
    areaName: 'Al Olaya',
    countryName: 'Saudi Arabia',
    latLong: '24.6959,46.6836',
    formattedAddress: 'Al Olaya, Riyadh, Saudi Arabia',
  },
};
