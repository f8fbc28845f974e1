import { settings } from '@/platform/settings';

/** Call centres of the consultations. */
export const CALL_CENTER_AT = { UAE: settings.callCentreAE ?? '', KSA: settings.callCentreSA ?? '' };

/**
 * Who sends an ambulance, by the phone's time zone. Across the border each of these reaches the fire brigade; `ABROAD`
 * works there, too.
 */
export const AMBULANCE_AT: Record<string, string> = {
  'Asia/Dubai': '998',
  'Asia/Riyadh': '997',
  ABROAD: '112',
};

/** What a mobile number counts as while no country is chosen. */
export const DEFAULT_SELECTED_COUNTRY_DATA = { COUNTRY_CODE: '+971' } as const;

export interface Country {
  countryId: string | number;
  /** "+" and the calling code. */
  countryCode: string;
  /** The address of its flag picture. */
  flagPath: string;
  flag?: string;
  en: string;
  ar: string;
}

/** The United Arab Emirates in the master list of countries. */
export const UAE_COUNTRY_ID = '1';

/** The country shown by mobile-number fields until the list of countries has come. */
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

const noDetails = {
  postalCode: '',
  neighborhood: '',
  premiseName: '',
  flatNumber: '',
  buildingName: '',
  landmark: '',
  addressType: '',
};

/** Where orders go while neither the user nor the server has named an address. */
export const defaultAddresses: Record<string, Record<string, string> | undefined> = {
  AE: {
    ...noDetails,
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
    ...noDetails,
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
