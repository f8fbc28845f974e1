import { PRE_LOGIN_SCREEN } from '@/base/constants/screens';
import { navigationRef } from '@/base/navigation/ref';
import type { RouteName } from '@/base/navigation/routes';

/** The navigation of the app, or of a screen. */
interface Navigator {
  navigate: (name: RouteName, params?: object, options?: { pop: boolean }) => void;
  reset: (state: { index: number; routes: { name: RouteName; params?: object }[] }) => void;
}

type Opener = (navigator: Navigator, params?: object) => void;

/**
 * Opens a screen of the account tab above the tab's first page, to which the user can return. The tabs may not be open
 * yet.
 */
const inAccount =
  (screen: RouteName): Opener =>
  ({ navigate }) =>
    navigate('TabBar', { screen: 'Account', params: { screen, initial: false } }, { pop: true });

const openers: Record<string, Opener | undefined> = {
  [PRE_LOGIN_SCREEN.FAMILY_MEMBER_VIEW]: inAccount('FamilyMemberView'),
  [PRE_LOGIN_SCREEN.MY_DOCTOR]: ({ navigate }) => navigate('MyDoctor'),
  [PRE_LOGIN_SCREEN.LOYALTY_DASHBOARD]: inAccount('LoyaltyDashboard'),
  [PRE_LOGIN_SCREEN.REPORTS_VIEW]: ({ reset }, params) =>
    reset({ index: 0, routes: [{ name: 'ReportsView', params }] }),
  [PRE_LOGIN_SCREEN.MY_INSURANCE]: ({ navigate }) => navigate('MyInsurance'),
  [PRE_LOGIN_SCREEN.MY_PAYMENTS]: ({ navigate }) => navigate('MyPayments'),
  [PRE_LOGIN_SCREEN.HOMECARE_CART]: ({ navigate }) => navigate('HCCart'),
  [PRE_LOGIN_SCREEN.MOUNJARO]: ({ navigate }, params) => navigate('MounjaroLanding', params),
};

/** Returns the guest to the page from which the sign-in was opened, if this page can be opened again. */
export function guestNavigationHandler(page: string, navigator: Navigator, params: object = {}) {
  // The page is already open below the sign-in, and has no parameters to update.
  const isOpen = navigationRef.getCurrentRoute()?.name === page && Object.keys(params).length < 2;
  if (!isOpen && Object.hasOwn(openers, page)) openers[page]!(navigator, params);
}
