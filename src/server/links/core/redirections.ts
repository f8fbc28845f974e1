import { DYNAMIC_WEBSITE_URL } from '@/base/constants/websites';
import { store } from '@/base/store/handle';
import { activeProfile } from '@/base/store/patient';
import { htmlLandingPage } from '../htmlLandingPage';
import {
  openScreenInTab,
  navigateWithTabBarAndScreen,
  openScreenOnTop,
  pickParams,
  type DeepLinkParams,
  type RedirectionTable,
} from '../opener';
import { navigateResetPassword } from '../resetPassword';
import { VELMO_HOME } from './parser';

const loggedInUser = () => store.getState().userReducer.loggedInUser;

/** The new insurance card is for the active patient. */
function getInsuranceParams({ type }: DeepLinkParams) {
  const patient = activeProfile(store.getState());
  return {
    selectedProfile: patient && { resource: patient },
    type,
    screenName: 'add insurance',
    pageType: 'profile page',
    leadsToCards: true,
  };
}

const landingPage = openScreenInTab('Home', 'DynamicLandingPageContainer', ({ lp = 'zeko' }) => ({ lp }));

const signIn = openScreenOnTop('LoginSSO', () => ({ isFromDeeplink: true }));

export const ZekoRedirection: RedirectionTable = {
  [VELMO_HOME]: () => navigateWithTabBarAndScreen('Home', { screen: 'home', pop: true }),
  MY_PROFILE: openScreenOnTop('ProfileDetails'),
  ZEKO_LANDING_PAGE: landingPage,
  DynamicLandingPageContainer: landingPage,
  MY_INSURANCE: openScreenOnTop('MyInsurance'),
  ADD_INSURANCE: openScreenOnTop('AddNewInsurance', getInsuranceParams),
  COMPLETE_PROFILE: openScreenOnTop('CompleteProfile'),
  EDIT_PROFILE: openScreenOnTop('CompleteProfile', () => ({ isEdit: true })),
  ADD_FAMILY_MEMBER: openScreenOnTop('AddEditFamilyMember'),
  MORE_MENU: () => navigateWithTabBarAndScreen('Account', { screen: 'Account', pop: true }),
  WEB_VEW_HOME_DELIVERY: openScreenOnTop('Webview', ({ receivedTitle }) => ({
    uri: `${DYNAMIC_WEBSITE_URL()}home-delivery`,
    title: receivedTitle,
  })),
  RESET_PASSWORD: navigateResetPassword,
  HelpCenterView: openScreenOnTop('HelpCenterView'),
  LOGIN: link => !loggedInUser().userId && signIn(link),
  MyDoctor: openScreenOnTop('MyDoctor'),
  FAMILY_MEMBER: openScreenInTab('Account', 'FamilyMemberView'),
  MyPackages: openScreenOnTop('MyPackages'),
  MyPackageDetails: openScreenOnTop('MyPackageDetails', pickParams('bookingId', 'userId')),
  MySettings: openScreenInTab('Account', 'MySettings'),
  MyPayments: openScreenOnTop('MyPayments'),
  EpharmChangeAddress: openScreenOnTop('EpharmChangeAddress', ({ navigationParams }) => ({
    routeToBeNavigated: navigationParams?.routeToBeNavigated ?? 'EpharmChangeAddress',
  })),
  LoyaltyDashboard: openScreenInTab('Account', 'LoyaltyDashboard'),
  ZEKO_HTML_LANDING_PAGE: htmlLandingPage,
  SkinAI: openScreenOnTop('SkinAI'),
  BreathingExercise: openScreenOnTop('BreathingExercise', pickParams('exerciseId')),
  GLOBAL_SEARCH_VIEW: openScreenOnTop('GlobalSearchView', pickParams('text', 'moduleType')),
  VerifyEmailViaDeeplink: openScreenOnTop('VerifyEmailViaDeeplink', pickParams('code')),
};
