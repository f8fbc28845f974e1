import { DYNAMIC_WEBSITE_URL } from '@/base/constants/websites';
import { activeProfile } from '@/base/store/patient';
import { store } from '@/base/store/store';
import { htmlLandingPage } from '../htmlLandingPage';
import {
  getTabScreenOpener,
  navigateWithTabBarAndScreen,
  getScreenOpener,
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

const landingPage = getTabScreenOpener('Home', 'DynamicLandingPageContainer', ({ lp = 'zeko' }) => ({ lp }));

const signIn = getScreenOpener('LoginSSO', () => ({ isFromDeeplink: true }));

export const ZekoRedirection: RedirectionTable = {
  [VELMO_HOME]: () => navigateWithTabBarAndScreen('Home', { screen: 'home', pop: true }),
  MY_PROFILE: getScreenOpener('ProfileDetails'),
  ZEKO_LANDING_PAGE: landingPage,
  DynamicLandingPageContainer: landingPage,
  MY_INSURANCE: getScreenOpener('MyInsurance'),
  ADD_INSURANCE: getScreenOpener('AddNewInsurance', getInsuranceParams),
  COMPLETE_PROFILE: getScreenOpener('CompleteProfile'),
  EDIT_PROFILE: getScreenOpener('CompleteProfile', () => ({ isEdit: true })),
  ADD_FAMILY_MEMBER: getScreenOpener('AddEditFamilyMember'),
  MORE_MENU: () => navigateWithTabBarAndScreen('Account', { screen: 'Account', pop: true }),
  WEB_VEW_HOME_DELIVERY: getScreenOpener('Webview', ({ receivedTitle }) => ({
    uri: `${DYNAMIC_WEBSITE_URL()}home-delivery`,
    title: receivedTitle,
  })),
  RESET_PASSWORD: navigateResetPassword,
  HelpCenterView: getScreenOpener('HelpCenterView'),
  LOGIN: link => !loggedInUser().userId && signIn(link),
  MyDoctor: getScreenOpener('MyDoctor'),
  FAMILY_MEMBER: getTabScreenOpener('Account', 'FamilyMemberView'),
  MyPackages: getScreenOpener('MyPackages'),
  MyPackageDetails: getScreenOpener('MyPackageDetails', pickParams('bookingId', 'userId')),
  MySettings: getTabScreenOpener('Account', 'MySettings'),
  MyPayments: getScreenOpener('MyPayments'),
  EpharmChangeAddress: getScreenOpener('EpharmChangeAddress', ({ navigationParams }) => ({
    routeToBeNavigated: navigationParams?.routeToBeNavigated ?? 'EpharmChangeAddress',
  })),
  LoyaltyDashboard: getTabScreenOpener('Account', 'LoyaltyDashboard'),
  ZEKO_HTML_LANDING_PAGE: htmlLandingPage,
  SkinAI: getScreenOpener('SkinAI'),
  BreathingExercise: getScreenOpener('BreathingExercise', pickParams('exerciseId')),
  GLOBAL_SEARCH_VIEW: getScreenOpener('GlobalSearchView', pickParams('text', 'moduleType')),
  VerifyEmailViaDeeplink: getScreenOpener('VerifyEmailViaDeeplink', pickParams('code')),
};
