/** The names of messages to crash reporting. */
export const SENTRY_LOG = {
  DEFAULT_ZONE: 'Default zone',
  CLEAR_TOKEN_SPLASH: 'Tokens cleared at the splash',
  CLEAR_TOKEN_LOGGEDIN: 'Tokens cleared at login',
  CLEAR_TOKEN_PROFILEDETAILS: 'Tokens cleared from the profile details',
  CLEAR_TOKEN_CHANGEPASSWORD: 'Tokens cleared after a change of password',
  CLEAR_TOKEN_MOREMENU: 'Tokens cleared from the menu',
  AUTH_SERVICE_LOGIN: 'Login service failed',
  TOKEN_DETAILS: 'Session ended by a request',
  DL_NAV_FAILURE: 'Deep link led nowhere',
  EPARMACY_SEARCH_LOG: 'Pharmacy search without a zone',
  /** The entry of the app configuration whose value is sent together with the message above. */
  SENTRY_EVENT_KEY: 'sentry_event_key',
} as const;
