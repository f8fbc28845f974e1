/** Words that the login service and the application must write alike. */

export const providerNames = {
  GOOGLE: 'google',
  FACEBOOK: 'facebook',
  INSTAGRAM: 'instagram',
  UAE_PASS: 'uaepass',
} as const;
export type ProviderName = (typeof providerNames)[keyof typeof providerNames];

/** What the service asks for after the code sent to the phone. */
export const screenTypes = {
  PASSWORD_ONLY: 'PASSWORD_ONLY',
  SOCIAL_ONLY: 'SOCIAL_ONLY',
  NO_PASSWORD_NO_SOCIAL: 'NO_PASSWORD_NO_SOCIAL',
} as const;

export const genderKeys = ['male', 'female'] as const;

/** Digits of a code, by SMS as well as by e-mail. */
export const CODE_LENGTH = 6;

/** Where a provider's page sends the person back: a path in the browser, behind the application's scheme on a phone. */
export const PROVIDER_RETURN_PATH = 'provider-sign-in';

export const refusalCodes = {
  /** The e-mail address belongs to an account already: it comes with a successful answer. */
  EMAIL_HAS_ACCOUNT: 'AUTH-USR-0047',
  EMAIL_REFUSED: 'AUTH-USR-0009',
} as const;
