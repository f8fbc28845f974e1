import { markets } from './markets';

/** Kinds of dialogs, for the `type` in the data of `openDialog`. */
export const ALERT_TOAST = 'ALERT_TOAST';
export const ALERT_NATIVE = 'ALERT_NATIVE';

/** Kinds of toasts, for the `messageType` in the data of `openDialog`. */
export const ALERT_TOAST_SUCCESS = 'ALERT_TOAST_SUCCESS';
export const ALERT_TOAST_INFORMATION = 'ALERT_TOAST_INFORMATION';
export const ALERT_TOAST_ALERT = 'ALERT_TOAST_ALERT';
export const ALERT_TOAST_ERROR = 'ALERT_TOAST_ERROR';
export const ALERT_TOAST_OTP = 'ALERT_TOAST_OTP';

/** Strings and not booleans: the state of dialogs and some event parameters contain them. */
export const TRUE = 'true';
export const FALSE = 'false';

export const supportedCountryCodes = { AE: 'AE', SA: 'SA' } as const satisfies {
  [Code in keyof typeof markets]: Code;
};
export type CountryCode = keyof typeof supportedCountryCodes;

export const supportedLanguageCodes = { EN: 'en', AR: 'ar' } as const;
export type LanguageCode = (typeof supportedLanguageCodes)[keyof typeof supportedLanguageCodes];

/** The codes of the business lines: the app in general, doctor consultations, the pharmacy, care at home. */
export const subModuleCodes = { ZEKO: 'ZEKO', AT: 'AT', AE: 'AE', HomeCare: 'HomeCare' } as const;
export type SubModuleCode = keyof typeof subModuleCodes;

/** @public Currency codes by country. */
export const CURRENCY = { AE: markets.AE.currency, SA: markets.SA.currency };

/** Formats for the date library. `DO` needs the library's plugin for advanced formats. */
export const DATE_FORMATTER = {
  yyyymmdd: 'YYYY-MM-DD',
  yyyymmddhhmmss: 'YYYY-MM-DD HH:mm:ss',
  hhmmss: 'hh:mm:ss',
  HHmmss: 'HH:mm:ss',
  hhmmA: 'hh:mm A',
  hmm: 'h:mm',
  HH: 'HH',
  DD: 'DD',
  dd: 'DD',
  DO: 'Do',
  ddd: 'ddd',
  dddd: 'dddd',
  mmm: 'MMM',
  mmmm: 'MMMM',
  yyyy: 'YYYY',
  mmyy: 'MM/YY',
  mmmmyyyy: 'MMMM YYYY',
  ddmmm: 'DD MMM',
  ddmmmhhmmA: 'DD MMM, hh:mm A',
  ddmmmyyyy: 'DD MMM YYYY',
  ddmmmmyyyy: 'DD MMMM YYYY',
  ddmmmmyyyy2: 'D MMMM YYYY',
  DDMMMMYYYY: 'DD MMMM, YYYY',
  ddddDD: 'dddd, DD',
  ddddDDMMMMYYYY: 'dddd, DD MMMM YYYY',
  dddDDMMMYYYYhhmmA: 'ddd, DD MMM YYYY, hh:mm A',
  ddmmyy: 'DD-MM-YY',
  ddmmyyyyNumber: 'DD/MM/YYYY',
} as const;

export const TIME_FORMAT = 'hh:mm A';

/** The lists of things that the user has saved, by their names in the feature flags. */
export const LISTS_CHIPS = {
  MY_DOCTORS: 'My Doctors',
  SHOPPING_LIST: 'Shopping List',
  HOMECARE: 'Homecare',
} as const;
