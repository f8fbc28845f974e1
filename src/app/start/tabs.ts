/*
 * Puts together the tab bar from the screens that the features export. Each entry names a tab, its
 * title, its icon and the screens that can open inside it, and the cart also has a selector for
 * its count. A screen may belong to several tabs, as the product screens do in Home and
 * Categories, so that it opens within the current tab. The entries then get their text bundles,
 * and the result is used both for the exported list and for the component.
 */
import { createTabBar, type TabEntry } from '@/app/container/root/TabBar';
import { HomeImages } from '@/base/pictures/homeImages';
import { ProfileImages } from '@/base/pictures/profileImages';
import { accountPage } from '@/features/account/overview/routes';
import { settingsScreens } from '@/features/account/settings/routes';
import { appointmentsInHome } from '@/features/appointments/routes';
import { confirmationScreens } from '@/features/booking/checkout/routes';
import { landingPage } from '@/features/content/routes';
import { recordsPage } from '@/features/health/records/routes';
import { homeScreens } from '@/features/home/routes';
import { careResultScreens } from '@/features/homecare/routes';
import { pointsPage } from '@/features/loyalty/routes';
import { packageConfirmation, packageList, partnerConfirmation } from '@/features/packages/routes';
import { familyScreens } from '@/features/person/family/routes';
import { cartPage } from '@/features/pharmacy/cart/routes';
import { CartTabIcon } from '@/features/pharmacy/cart/tabIcon';
import { categoriesIcon } from '@/features/pharmacy/catalogue/icon';
import { categoriesPage, shopScreens } from '@/features/pharmacy/catalogue/routes';
import { orderPlacedScreens } from '@/features/pharmacy/checkout/routes';
import { cartQuantitySelector } from '@/features/pharmacy/data/localCart';
import { orderPage } from '@/features/pharmacy/orders/routes';
import { productScreens } from '@/features/pharmacy/routes';
import { doctorScreens } from './doctorScreens';
import { addTextBundles } from './texts/features';

/** The tabs in the order of the tab bar. A feature with a tab adds it here. */
const entries: readonly TabEntry[] = [
  {
    name: 'Home',
    title: 'Home.tab',
    icon: HomeImages.TAB,
    screens: [
      ...homeScreens,
      landingPage,
      appointmentsInHome,
      recordsPage,
      ...doctorScreens,
      ...productScreens,
      ...shopScreens,
      orderPage,
      ...confirmationScreens,
      packageList,
      packageConfirmation,
      partnerConfirmation,
      ...orderPlacedScreens,
      ...careResultScreens,
    ],
  },
  {
    name: 'Categories',
    title: 'Categories.tab',
    icon: categoriesIcon,
    screens: [categoriesPage, ...productScreens],
  },
  {
    name: 'Cart',
    title: 'Cart.tab',
    icon: CartTabIcon,
    count: cartQuantitySelector,
    screens: [cartPage],
  },
  {
    name: 'Account',
    title: 'Account.title',
    icon: ProfileImages.PERSON,
    screens: [accountPage, recordsPage, pointsPage, ...settingsScreens, ...familyScreens],
  },
];

/**
 * Makes copies, so the entries above stay as written and keep their order. The text bundles are
 * added tab by tab, so a screen in two tabs goes through this step twice.
 */
export const tabs = entries.map(tab => ({ ...tab, screens: addTextBundles(tab.screens) }));

/**
 * Built from `tabs` and not from `entries`, as those lack the text bundles. It is created once
 * when the module loads: a new component type at each render would make React mount all tabs again
 * and lose their state.
 */
export const TabBar = createTabBar(tabs);
