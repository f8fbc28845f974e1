/*
 * Renders a root stack with a tab bar, and checks where an action leads that names a screen, a tab
 * or another name of either. Actions that no navigator takes reach `openUnhandled` through the
 * container, and it looks the screen up among the declared tabs and root routes. Each case starts
 * from a page above the tabs, then compares the root routes and the focused screen with the
 * expected ones.
 */
import { CommonActions } from '@react-navigation/native';
import { act, render } from '@testing-library/react-native';
import { Provider } from 'react-redux';
import { createTabBar } from '@/app/container/root/TabBar';
import { AppProviders } from '@/app/start/AppProviders';
import { HomeImages } from '@/base/pictures/homeImages';
import { store } from '@/base/store/store';
import { startApplication } from '../../../testing/application';
import { advanceClock } from '../../../testing/clock';
import { NavigationContainer } from './container';
import { createStack, type ScreenEntry } from './createStack';
import { openUnhandled } from './openUnhandled';
import { navigationRef } from './ref';
import { declareRoutes } from './screenLocations';

const Page = () => null;
const createScreens = (...names: string[]) => names.map(name => ({ name, component: Page }) as ScreenEntry);
const icon = HomeImages.TAB;
/**
 * `MyRecords` is in the Account tab and also in the root stack, while `BookingConfirmation` is
 * only in a tab and `Explore` only in the root.
 */
const TabBar = createTabBar([
  {
    name: 'Home',
    title: 'Home.tab',
    icon,
    screens: createScreens('home', 'Pharmacy', 'BookingConfirmation'),
  },
  { name: 'Cart', title: 'Home.tab', icon, screens: createScreens('Cart') },
  { name: 'Account', title: 'Home.tab', icon, screens: createScreens('Account', 'MyRecords') },
]);
const root = [
  { name: 'TabBar', component: TabBar } as const,
  ...createScreens('EPharmacyCheckout', 'Explore', 'MyRecords'),
];
const Root = createStack(root);

const getOpenScreens = () => {
  const { routes } = navigationRef.getRootState()!;
  return [routes.map(({ name }) => name).join(' '), navigationRef.getCurrentRoute()!.name];
};
const params = { id: '1' };

beforeEach(async () => {
  await startApplication();
  declareRoutes(root.map(({ name }) => name));
  await render(
    <Provider store={store as never}>
      <AppProviders>
        <NavigationContainer ref={navigationRef as never} onUnhandledAction={openUnhandled}>
          <Root />
        </NavigationContainer>
      </AppProviders>
    </Provider>,
  );
  Object.assign(globalThis, { IS_REACT_ACT_ENVIRONMENT: false });
});

// The columns are the name, its parameters, the root routes, the focused screen and its
// parameters. For example, `Records` stands for `MyRecords`, which is found in the root before the
// tabs are searched, so it opens above the checkout. `Account` with `MyRecords` finds it in that
// tab, and the checkout closes.
test.each<[string, object | undefined, string, string, object | undefined]>([
  ['Home', undefined, 'TabBar', 'home', undefined],
  ['Home', { screen: 'Home' }, 'TabBar', 'home', undefined],
  ['VelmoHome', undefined, 'TabBar', 'home', undefined],
  ['Home', { screen: 'Pharmacy', params }, 'TabBar', 'Pharmacy', params],
  ['Home', { screen: 'Explore', params }, 'TabBar EPharmacyCheckout Explore', 'Explore', params],
  ['Account', { screen: 'Explore', params }, 'TabBar EPharmacyCheckout Explore', 'Explore', params],
  ['TabBar', { screen: 'Explore', params }, 'TabBar EPharmacyCheckout Explore', 'Explore', params],
  ['Account', undefined, 'TabBar', 'Account', undefined],
  ['Account', { screen: 'MyRecords', params }, 'TabBar', 'MyRecords', params],
  ['Records', params, 'TabBar EPharmacyCheckout MyRecords', 'MyRecords', params],
  ['TabBar', { screen: 'Cart', params }, 'TabBar', 'Cart', params],
  ['BookingConfirmation', params, 'TabBar', 'BookingConfirmation', params],
])(
  '%s with %j opens the right screen from a page above the tabs',
  async (name, givenParams, expectedRoutes, expectedScreen, expectedParams) => {
    for (const isReset of [false, true]) {
      await act(() => navigationRef.reset({ index: 0, routes: [{ name: 'TabBar' }] }));
      await advanceClock(100);
      // Where the expected routes are only `TabBar`, this page has to be gone, so the row also
      // checks that screens above the tabs are closed.
      await act(() => navigationRef.navigate('EPharmacyCheckout'));
      await act(() =>
        navigationRef.dispatch(
          isReset
            ? CommonActions.reset({ index: 0, routes: [{ name, params: givenParams }] })
            : CommonActions.navigate(name, givenParams),
        ),
      );
      await advanceClock(500);
      // After a reset, only the new screen is open.
      const remainingRoutes = isReset ? expectedRoutes.replace(' EPharmacyCheckout', '') : expectedRoutes;
      // Without expected parameters the third value is undefined on both sides, so such a row
      // doesn't check what the screen got.
      expect([...getOpenScreens(), expectedParams && navigationRef.getCurrentRoute()!.params]).toEqual([
        remainingRoutes,
        expectedScreen,
        expectedParams,
      ]);
    }
  },
);
