/*
 * Runs navigateToCheckout in a real navigator with tabs and follows the flag in UserManager
 * through a purchase. The flag must survive a checkout opened above the cart, and end when another
 * tab is chosen.
 */
import { createBottomTabNavigator } from '@react-navigation/bottom-tabs';
import { act } from '@testing-library/react-native';
import type { ScreenEntry } from '@/base/navigation/createStack';
import { navigationRef } from '@/base/navigation/ref';
import { UserManager } from '@/base/store/singletons/userManager';
import { startApplication } from '../../../../../testing/application';
import { advanceClock } from '../../../../../testing/clock';
import { renderScreens } from '../../../../../testing/renderScreens';
import { navigateToCheckout } from './navigateToCheckout';

const Tab = createBottomTabNavigator();
const EmptyScreen = () => null;
const TabBar = () => (
  <Tab.Navigator>
    <Tab.Screen name="Home" component={EmptyScreen} />
    <Tab.Screen name="Cart" component={EmptyScreen} />
  </Tab.Navigator>
);
/**
 * The names matter: navigateToCheckout looks for the routes 'TabBar' and 'Cart'.
 */
const screens = [
  { name: 'TabBar', component: TabBar },
  { name: 'SkinAI', component: EmptyScreen },
  { name: 'EPharmacyCheckout', component: EmptyScreen },
] as ScreenEntry[];

test('purchases are reported as recommended by the advisor until the buyer leaves the cart for another tab', async () => {
  await startApplication();
  await renderScreens(screens);
  const isReported = () => UserManager.getInstance().getIsReviveFlow();
  // Returns the focused route together with the flag, read after the clock has moved on, so that
  // one comparison covers both.
  const openScreen = async (navigate: () => void) => {
    await act(async () => navigate());
    await advanceClock(500);
    return [navigationRef.getCurrentRoute()?.name, isReported()];
  };
  // The cart is requested from a screen above the tabs, as in the advisor.
  await openScreen(() => navigationRef.navigate('SkinAI'));
  expect(await openScreen(navigateToCheckout)).toEqual(['Cart', true]);
  // The checkout covers the tabs, but Cart is still the selected tab below it, so the flag stays.
  expect(await openScreen(() => navigationRef.navigate('EPharmacyCheckout'))).toEqual([
    'EPharmacyCheckout',
    true,
  ]);
  expect(await openScreen(() => navigationRef.goBack())).toEqual(['Cart', true]);
  expect(await openScreen(() => navigationRef.navigate('TabBar', { screen: 'Home' }))).toEqual([
    'Home',
    false,
  ]);
});
