/** The purposes of a sign-in, for the parameter `loginFor` of "LoginSSO". */
export const LOGIN_FOR = {
  /** The mobile number and its code are enough: the account's password isn't asked for. */
  PHARMACY_CHECKOUT: 'PHARMACY_CHECKOUT',
} as const;
