import { createTabBar, type TabEntry } from '@/app/container/root/TabBar';
import { HomeImages } from '@/base/pictures/homeImages';
import { ProfileImages } from '@/base/pictures/profileImages';
import { appointmentsInHome } from '@/features/appointments/routes';
import { confirmationScreens } from '@/features/booking/checkout/routes';
import { landingPage } from '@/features/content/routes';
import { homeScreens } from '@/features/home/routes';
import { familyScreens } from '@/features/person/family/routes';
import { accountPage } from '@/features/account/overview/routes';
import { categoriesIcon } from '@/features/pharmacy/catalogue/icon';
import { categoriesPage, shopScreens } from '@/features/pharmacy/catalogue/routes';
import { cartIcon } from '@/features/pharmacy/cart/icon';
import { cartPage } from '@/features/pharmacy/cart/routes';
import { cartQuantitySelector } from '@/features/pharmacy/data/localCart';
import { productScreens } from '@/features/pharmacy/routes';
import { settingsScreens } from '@/features/account/settings/routes';
import { doctorScreens } from './doctorScreens';
import { checkoutTexts, contentTexts, shopTexts, withTexts } from './texts/features';

/** The tabs in the order in which they stand. A feature that has one adds its line. */
export const tabs: readonly TabEntry[] = [
  {
    name: 'Home',
    title: 'Home.tab',
    icon: HomeImages.TAB,
    screens: [
      ...withTexts(contentTexts, [...homeScreens, landingPage]),
      ...withTexts(['appointments', 'booking', 'family', 'account'], [appointmentsInHome]),
      ...doctorScreens,
      ...withTexts(shopTexts, [...productScreens, ...shopScreens]),
      ...withTexts(checkoutTexts, confirmationScreens),
    ],
  },
  {
    name: 'Categories',
    title: 'Categories.tab',
    icon: categoriesIcon,
    screens: withTexts(shopTexts, [categoriesPage, ...productScreens]),
  },
  {
    name: 'Cart',
    title: 'Cart.tab',
    icon: cartIcon,
    count: cartQuantitySelector,
    screens: withTexts(['products', 'pharmacy', 'reports'], [cartPage]),
  },
  {
    name: 'Account',
    title: 'Account.title',
    icon: ProfileImages.PERSON,
    screens: [
      ...withTexts(
        ['accountPage', 'account', 'family', 'content', 'reports', 'notifications'],
        [accountPage],
      ),
      ...withTexts(['settings'], settingsScreens),
      ...withTexts(['account', 'family', 'cards'], familyScreens),
    ],
  },
];

export const TabBar = createTabBar(tabs);
