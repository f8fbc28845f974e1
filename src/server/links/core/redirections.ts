import { store } from '@/base/store/handle';
import { DYNAMIC_WEBSITE_URL } from '@/base/constants/websites';
import { activeProfile } from '@/base/store/patient';
import { htmlLandingPage } from '../htmlLandingPage';
import {
  inTab,
  navigateWithTabBarAndScreen,
  onTop,
  take,
  type DeepLinkParams,
  type RedirectionTable,
} from '../opener';
import { navigateResetPassword } from '../resetPassword';
import { VELMO_HOME } from './parser';

const loggedInUser = () => store.getState().userReducer.loggedInUser;

/** The new card is for the patient in use. */
function newInsurance({ type }: DeepLinkParams) {
  const patient = activeProfile(store.getState());
  return {
    selectedProfile: patient && { resource: patient },
    type,
    screenName: 'add insurance',
    pageType: 'profile page',
    leadsToCards: true,
  };
}

const landingPage = inTab('Home', 'DynamicLandingPageContainer', ({ lp = 'zeko' }) => ({ lp }));

const signIn = onTop('LoginSSO', () => ({ isFromDeeplink: true }));

export const ZekoRedirection: RedirectionTable = {
  [VELMO_HOME]: () => navigateWithTabBarAndScreen('Home', { screen: 'home', pop: true }),
  MY_PROFILE: onTop('ProfileDetails'),
  ZEKO_LANDING_PAGE: landingPage,
  DynamicLandingPageContainer: landingPage,
  MY_INSURANCE: onTop('MyInsurance'),
  ADD_INSURANCE: onTop('AddNewInsurance', newInsurance),
  COMPLETE_PROFILE: onTop('CompleteProfile'),
  EDIT_PROFILE: onTop('CompleteProfile', () => ({ isEdit: true })),
  ADD_FAMILY_MEMBER: onTop('AddEditFamilyMember'),
  MORE_MENU: () => navigateWithTabBarAndScreen('Account', { screen: 'Account', pop: true }),
  WEB_VEW_HOME_DELIVERY: onTop('Webview', ({ receivedTitle }) => ({
    uri: `${DYNAMIC_WEBSITE_URL()}home-delivery`,
    title: receivedTitle,
  })),
  RESET_PASSWORD: navigateResetPassword,
  HelpCenterView: onTop('HelpCenterView'),
  LOGIN: link => !loggedInUser().userId && signIn(link),
  MyDoctor: onTop('MyDoctor'),
  FAMILY_MEMBER: inTab('Account', 'FamilyMemberView'),
  MyPackages: onTop('MyPackages'),
  MyPackageDetails: onTop('MyPackageDetails', take('bookingId', 'userId')),
  MySettings: inTab('Account', 'MySettings'),
  MyPayments: onTop('MyPayments'),
  EpharmChangeAddress: onTop('EpharmChangeAddress', ({ navigationParams }) => ({
    routeToBeNavigated: navigationParams?.routeToBeNavigated ?? 'EpharmChangeAddress',
  })),
  LoyaltyDashboard: inTab('Account', 'LoyaltyDashboard'),
  ZEKO_HTML_LANDING_PAGE: htmlLandingPage,
  SkinAI: onTop('SkinAI'),
  BreathingExercise: onTop('BreathingExercise', take('exerciseId')),
  GLOBAL_SEARCH_VIEW: onTop('GlobalSearchView', take('text', 'moduleType')),
  VerifyEmailViaDeeplink: onTop('VerifyEmailViaDeeplink', take('code')),
};
