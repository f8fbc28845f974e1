import { processValues } from '@/base/store/singletons/processValues';
import { settings } from '@/platform/settings';

/** What differs between the countries. Rules that differ, such as those for identity cards, are in their features. */
export const markets = {
  AE: {
    currency: 'AED',
    currencyName: 'Fee.AE',
    timeZone: 'Asia/Dubai',
    /** In minutes. It is the same all year. */
    utcOffset: 240,
    /** The text that adds the time zone to a time. */
    timeWithZone: 'MarketTime.AE',
    /** The texts that name the time zone for all times of a page. They are joined. */
    timesAreIn: ['DoctorDetails.timeSlotsIn', 'DoctorDetails.UAETimeZone'],
    /** The group's public website. It ends with "/". */
    website: settings.websiteAE ?? '',
    /** The phone number of the call centre for consultations. */
    callCentre: settings.callCentreAE ?? '',
    supportNumber: settings.supportNumberAE,
    /** The key of the geocoding service. */
    mapKey: settings.mapKeyAE ?? '',
  },
  SA: {
    currency: 'SAR',
    currencyName: 'Fee.SA',
    timeZone: 'Asia/Riyadh',
    utcOffset: 180,
    timeWithZone: 'MarketTime.SA',
    timesAreIn: ['DoctorDetails.saudiArabTime'],
    website: settings.websiteSA ?? '',
    callCentre: settings.callCentreSA ?? '',
    supportNumber: settings.supportNumberSA,
    mapKey: settings.mapKeySA ?? '',
  },
} as const;

type MarketCode = keyof typeof markets;

/**
 * The market of a country, by default of the current one. Components pass the country from the store, so that they
 * change with it.
 */
export const getMarket = (country: string | null = processValues.countryCode) =>
  markets[country as MarketCode] ?? markets.AE;

/** @public The phone numbers of the call centres for consultations. */
export const CALL_CENTER_AT = { UAE: markets.AE.callCentre, KSA: markets.SA.callCentre };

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
} satisfies Record<MarketCode, Country>;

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
} satisfies Record<MarketCode, object>;
