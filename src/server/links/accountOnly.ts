import type { DeepLinkParams } from './opener';

const RECORD = 'RECORD_DETAIL';

/** The route keys of screens that only a signed-in user can open. */
const accountOnly = new Set([
  'MY_PROFILE',
  'COMPLETE_PROFILE',
  'EDIT_PROFILE',
  'ADD_FAMILY_MEMBER',
  'ADD_INSURANCE',
  'MORE_MENU',
  'MySettings',
  'HelpCenterView',
  'MyDoctor',
  'MyRecords',
  RECORD,
  'APPOINTMENT_LISTING',
  'APPOINTMENT_DETAIL',
  'QUICK_BOOK_LANDING_PAGE',
  'CDM_WELLNESS_ROADMAP_DASHBOARD',
  'MY_ORDERS',
  'EPHARMACY_MY_ORDER_DETAILS',
  'FIND_RX',
  'HOMECARE_APPOINTMENT',
  'HOMECARE_FEEDBACK_PAGE',
  'MyPackageDetails',
  'CAREVIA_APPOINTMENT_DETAIL',
  'HEALTH_PROFILE_DASHBOARD_PAGE',
  'HEALTH_PROFILE_BM_DETAIL_PAGE',
  'HEALTH_PROFILE_GL_DETAIL_PAGE',
  'HEALTH_PROFILE_BP_DETAIL_PAGE',
  'HEALTH_PROFILE_HOME_PAGE',
  'HEALTH_PROFILE_LANDING_PAGE',
  'HEALTH_PROFILE_ONBOARDING_PAGE',
]);

/** Whether a guest has to sign in first. With the key of a lab report in the link, a guest can open this report. */
export const isGuestUserNotAllowed = (routeKey: string, { key }: DeepLinkParams) =>
  accountOnly.has(routeKey) && !(routeKey === RECORD && key);

/** Whether the link opens the sign-in, which needs neither a guest token nor a delivery zone. */
export const opensSignIn = (routeKey: string) =>
  ['LOGIN', 'RESET_PASSWORD', 'RESET_PASSWORD_PHARMACY'].includes(routeKey);
