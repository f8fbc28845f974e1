import { createBottomTabNavigator } from '@react-navigation/bottom-tabs';
import { NavigationContainer, type NavigationState } from '@react-navigation/native';
import { render } from '@testing-library/react-native';
import { createStack } from '@/base/navigation/createStack';
import { navigationRef } from '@/base/navigation/ref';
import type { RouteName } from '@/base/navigation/routes';
import { declareTabs } from '@/base/navigation/screenLocations';
import { UserManager } from '@/base/store/singletons/userManager';
import { advanceClock } from '../../../testing/clock';
import { navigateRecordsScreen } from './consultation/records';
import { VELMO_HOME } from './core/parser';
import { ZekoRedirection } from './core/redirections';
import { startLink } from './navigator';
import { getTabScreenOpener, pickParams, type DeepLinkParams } from './opener';
import { DEEPLINK_FROM, type LinkOrigin } from './origins';

const EmptyScreen = () => null;
const createTestStack = (...names: string[]) =>
  createStack(names.map(name => ({ name, component: EmptyScreen })) as never);

const Tab = createBottomTabNavigator<Record<string, object | undefined>>();
const Home = createTestStack('home', 'PackageList');
const Account = createTestStack('Profile', 'MyRecords');
const TabBar = () => (
  <Tab.Navigator>
    <Tab.Screen name="Home" component={Home} />
    <Tab.Screen name="Account" component={Account} />
  </Tab.Navigator>
);
const Root = createStack([
  { name: 'Start', component: EmptyScreen },
  { name: 'ProductDetails', component: EmptyScreen },
  { name: 'TabBar', component: TabBar },
] as never);

/** The open screens, from the root to the focused one. */
function getOpenScreens() {
  const names: string[] = [];
  type State = NavigationState | undefined;
  for (let state: State = navigationRef.getRootState(); state;) {
    const { type, routes, index } = state;
    names.push(type === 'tab' ? routes[index]!.name : routes.map(({ name }) => name).join('+'));
    state = routes[index]?.state as State;
  }
  return names.join(' > ');
}

function openLink(origin: LinkOrigin, tab: string, screen: string) {
  startLink(origin);
  getTabScreenOpener(tab, screen as RouteName)({ deeplinkType: origin } as DeepLinkParams);
}

test('a link opens its screen above the first page of the tab, and changes nothing if the screen isn’t part of the build', async () => {
  UserManager.getInstance().setSplashProcessed(true);
  await render(
    <NavigationContainer ref={navigationRef as never}>
      <Root />
    </NavigationContainer>,
  );
  Object.assign(globalThis, { IS_REACT_ACT_ENVIRONMENT: false });
  const steps = [
    [DEEPLINK_FROM.NOTIFICATION, 'Home', 'PackageList', 'Start+TabBar > Home > home+PackageList'],
    [DEEPLINK_FROM.NOTIFICATION, 'Account', 'MyRecords', 'Start+TabBar > Account > Profile+MyRecords'],
    [DEEPLINK_FROM.NOTIFICATION, 'Home', 'NotBuiltIn', 'Start+TabBar > Account > Profile+MyRecords'],
    [DEEPLINK_FROM.NORMAL, 'Home', 'ProductDetails', 'Start+TabBar+ProductDetails'],
    [DEEPLINK_FROM.NOTIFICATION, 'Home', 'PackageList', 'Start+TabBar > Home > home+PackageList'],
  ] as const;
  for (const [origin, tab, screen, expected] of steps) {
    openLink(origin, tab, screen);
    await advanceClock(50);
    expect(getOpenScreens()).toBe(expected);
  }

  // If the list is already open, it doesn't keep the parameters of the previous link.
  const openList = getTabScreenOpener('Home', 'PackageList', pickParams('category'));
  const link = { deeplinkType: DEEPLINK_FROM.NOTIFICATION } as DeepLinkParams;
  openList({ ...link, category: 'heart' });
  await advanceClock(50);
  openList(link);
  await advanceClock(50);
  expect(navigationRef.getCurrentRoute()).toMatchObject({ name: 'PackageList', params: link });
  expect(navigationRef.getCurrentRoute()!.params).not.toHaveProperty('category');

  // The link opens the first page of the tab, and doesn't add another one.
  ZekoRedirection[VELMO_HOME]!(link);
  await advanceClock(50);
  expect(getOpenScreens()).toBe('Start+TabBar > Home > home');

  // The selected tab doesn't contain the records.
  declareTabs({ Home: ['home', 'PackageList'], Account: ['Profile', 'MyRecords'] });
  startLink(DEEPLINK_FROM.NORMAL);
  navigateRecordsScreen({ ...link, deeplinkType: DEEPLINK_FROM.NORMAL });
  await advanceClock(50);
  expect(getOpenScreens()).toBe('Start+TabBar > Account > Profile+MyRecords');
});
