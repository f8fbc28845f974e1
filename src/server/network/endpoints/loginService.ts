/** Values on which the login service and the app have to agree. */

export const providerNames = {
  GOOGLE: 'google',
  FACEBOOK: 'facebook',
  INSTAGRAM: 'instagram',
  UAE_PASS: 'uaepass',
} as const;
export type ProviderName = (typeof providerNames)[keyof typeof providerNames];

/** The kinds of screens that the service requests after the code that was sent to the phone. */
export const screenTypes = {
  PASSWORD_ONLY: 'PASSWORD_ONLY',
  SOCIAL_ONLY: 'SOCIAL_ONLY',
  NO_PASSWORD_NO_SOCIAL: 'NO_PASSWORD_NO_SOCIAL',
} as const;

export const genderKeys = ['male', 'female'] as const;

/** The number of digits of a code, by text message as well as by e-mail. */
export const CODE_LENGTH = 6;

/** The page to which a provider returns the user: a path in the browser, behind the app's scheme on a phone. */
export const PROVIDER_RETURN_PATH = 'provider-sign-in';

export const refusalCodes = {
  /** The e-mail address belongs to an account already. This code is part of a successful answer. */
  EMAIL_HAS_ACCOUNT: 'AUTH-USR-0047',
  EMAIL_REFUSED: 'AUTH-USR-0009',
} as const;
