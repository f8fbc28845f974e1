/** What a sign-in can be for, as `loginFor` of "LoginSSO". */
export const LOGIN_FOR = {
  /** The number alone counts: nothing else is asked for. */
  PHARMACY_CHECKOUT: 'PHARMACY_CHECKOUT',
} as const;
