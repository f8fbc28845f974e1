import { PRE_LOGIN_SCREEN } from '@/base/constants/screens';

interface Navigator {
  navigate: (name: string, params?: object) => void;
  reset: (state: { index: number; routes: { name: string; params?: object }[] }) => void;
}

type Opener = (navigator: Navigator, params?: object) => void;

const inAccount =
  (screen: string): Opener =>
  ({ navigate }) =>
    navigate('Account', { screen });

const ways: Record<string, Opener | undefined> = {
  [PRE_LOGIN_SCREEN.FAMILY_MEMBER_VIEW]: inAccount('FamilyMemberView'),
  [PRE_LOGIN_SCREEN.MY_DOCTOR]: inAccount('MyDoctor'),
  [PRE_LOGIN_SCREEN.LOYALTY_DASHBOARD]: inAccount('LoyaltyDashboard'),
  [PRE_LOGIN_SCREEN.REPORTS_VIEW]: ({ reset }, params) =>
    reset({ index: 0, routes: [{ name: 'ReportsView', params }] }),
  [PRE_LOGIN_SCREEN.MY_INSURANCE]: ({ navigate }) => navigate('MyInsurance'),
  [PRE_LOGIN_SCREEN.MY_PAYMENTS]: ({ navigate }) => navigate('MyPayments'),
  [PRE_LOGIN_SCREEN.MOUNJARO]: ({ navigate }, params) => navigate('MounjaroLanding', params),
};

/** Leads back to the page from which a guest was sent to sign in. Says whether there is a way back to it. */
export function guestNavigationHandler(page: string, navigator: Navigator, params?: object) {
  const open = Object.hasOwn(ways, page) ? ways[page] : undefined;
  open?.(navigator, params);
  return Boolean(open);
}
