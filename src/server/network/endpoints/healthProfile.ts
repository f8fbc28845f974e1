/** Paths after HP_URL. All but the first two are used with one of the two version prefixes. */
export const healthProfile = () => ({
  GET_HEALTH_PROFILE_ONBOARDING_DATA: 'cms/onboarding',
  POST_SKIN_AI_SUMMARY: 'v1/skin-summary',
  COMMON_HP_CONST: 'v1/profile/',
  GET_FIRST_TIME_ACCESS_ENDPOINT: 'first-access',
  DELETE_HP_ENTRY: 'entries',
  GET_HP_VIEW_CONFIG: 'view-config',
  GET_HP_VIEW_ALL_DATA: 'all',
  GET_HP_SUMMARY: 'summary/',
  COMMON_HP_V2_CONST: 'v2/profile/',
  GET_HISTORICAL_SYNC_TIMESTAMP: 'sync/timestamp',
  GET_PATIENT_ONBOARDING_STATUS: 'onboarding',
  POST_HP_ENTRY: 'entries',
  RESET_HISTORICAL_SYNC: 'sync/reset',
  GET_HEALTH_PROFILE_FEED: 'feed/',
  GET_ONBOARDING_SYNC: 'onboarding/sync/',
});
