import type { Bases } from './bases.ts';

/** Patients, their families, master lists, content of the start screens. */
export const account = ({ API_END_POINT, CMS_ONBOARDING_API }: Bases) => ({
  COMPLETE_PATIENT_PROIFLE_INFO: 'patient-service/Patient/',
  GET_PATIENT_PROIFLE_LIST: 'patient-service/Patient?mobile=',
  CHECK_PATIENT_IN_HIS_API: 'patient-service/his/Patient/',
  CHECK_PATIENT_IN_TAVRINHIS_API: 'patient-service/tavrin-his/Patient',
  ADD_MEMBERS: 'patient-service-rest/patient/',
  ASSOCIATED_PROFILE: 'associatedProfile',
  FAMILY_MEMBER: `${API_END_POINT}patient-service-rest/patient?mobile=`,
  IDENTITY_SERVICE_BASE_URL: 'identity-service/v1/users/',
  LOCALE_UPDATE_URL: 'identity-service/v1/locale/',
  OUT_OF_SERVICE: 'user-common-service/v1/area-leads',
  GET_LOGIN_TIME_STAMP: 'user-common-service/v1/login-timestamp',
  READ_OCR_API: 'user-common-service/v1/ocr',
  USER_COMMON_SERVICE_CONFIGURATION: 'user-common-service/v1/configuration',
  CHECK_FOR_APP_UPDATE_URL: 'user-common-service/v1/app-version',
  GET_NOTIFICATION_SETTING_URL: 'notification-service/v1/settings',

  COUNTRY_PICKER_MENU_DATA: 'user-common-service/v1/countries',
  GET_COUNTRY_LIST: 'v2/countries',
  GET_STATE_LIST: 'v2/states?countryId=',
  GET_CITY_LIST: 'v2/cities?',
  GET_NATIONALITY_LIST: 'v2/nationalities',

  GET_DYNAMIC_SPLASH: `${CMS_ONBOARDING_API}splash`,
  HOME_BANNER_TOP: 'cms/v1/banners/home-top',
});
