import { createBottomTabNavigator } from '@react-navigation/bottom-tabs';
import { act } from '@testing-library/react-native';
import { startApplication } from '../../../../../testing/application';
import { advanceClock } from '../../../../../testing/clock';
import { renderScreens } from '../../../../../testing/renderScreens';
import type { ScreenEntry } from '@/base/navigation/createStack';
import { navigationRef } from '@/base/navigation/ref';
import { UserManager } from '@/base/store/singletons/userManager';
import { navigateToCheckout } from './navigateToCheckout';

const Tab = createBottomTabNavigator();
const Nothing = () => null;
const TabBar = () => (
  <Tab.Navigator>
    <Tab.Screen name="Home" component={Nothing} />
    <Tab.Screen name="Cart" component={Nothing} />
  </Tab.Navigator>
);
const screens = [
  { name: 'TabBar', component: TabBar },
  { name: 'SkinAI', component: Nothing },
  { name: 'EPharmacyCheckout', component: Nothing },
] as ScreenEntry[];

test('what is bought on the advisor’s advice is told until somebody leaves the cart for another tab', async () => {
  await startApplication();
  await renderScreens(screens);
  const isTold = () => UserManager.getInstance().getIsReviveFlow();
  const go = async (move: () => void) => {
    await act(async () => move());
    await advanceClock(500);
    return [navigationRef.getCurrentRoute()?.name, isTold()];
  };
  await go(() => navigationRef.navigate('SkinAI'));
  expect(await go(navigateToCheckout)).toEqual(['Cart', true]);
  expect(await go(() => navigationRef.navigate('EPharmacyCheckout'))).toEqual(['EPharmacyCheckout', true]);
  expect(await go(() => navigationRef.goBack())).toEqual(['Cart', true]);
  expect(await go(() => navigationRef.navigate('TabBar', { screen: 'Home' }))).toEqual(['Home', false]);
});
