import { PRE_LOGIN_SCREEN } from '@/base/constants/screens';
import { navigationRef } from '@/base/navigation/ref';
import type { RouteName } from '@/base/navigation/routes';

/** The application's, or that of a screen. */
interface Navigator {
  navigate: (name: RouteName, params?: object, options?: { pop: boolean }) => void;
  reset: (state: { index: number; routes: { name: RouteName; params?: object }[] }) => void;
}

type Opener = (navigator: Navigator, params?: object) => void;

/** With the tab's first page underneath, so that there is a way back. The tabs may not be open yet. */
const inAccount =
  (screen: RouteName): Opener =>
  ({ navigate }) =>
    navigate('TabBar', { screen: 'Account', params: { screen, initial: false } }, { pop: true });

const ways: Record<string, Opener | undefined> = {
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

/** Leads back to the page from which a guest was sent to sign in, if there is a way back to it. */
export function guestNavigationHandler(page: string, navigator: Navigator, params: object = {}) {
  // The page is open already, under the sign-in, and there are no parameters to hand over.
  const isThere = navigationRef.getCurrentRoute()?.name === page && Object.keys(params).length < 2;
  if (!isThere && Object.hasOwn(ways, page)) ways[page]!(navigator, params);
}
