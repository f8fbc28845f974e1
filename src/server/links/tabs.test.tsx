import { createBottomTabNavigator } from '@react-navigation/bottom-tabs';
import { NavigationContainer, type NavigationState } from '@react-navigation/native';
import { render } from '@testing-library/react-native';
import { advanceClock } from '../../../testing/clock';
import { createStack } from '@/base/navigation/createStack';
import { navigationRef } from '@/base/navigation/ref';
import type { RouteName } from '@/base/navigation/routes';
import { UserManager } from '@/base/store/singletons/userManager';
import { VELMO_HOME } from './core/parser';
import { ZekoRedirection } from './core/redirections';
import { takeNavigatorFor } from './navigator';
import { inTab, take, type DeepLinkParams } from './opener';
import { DEEPLINK_FROM, type LinkOrigin } from './origins';

const Nothing = () => null;
const stackOf = (...names: string[]) =>
  createStack(names.map(name => ({ name, component: Nothing })) as never);

const Tab = createBottomTabNavigator<Record<string, object | undefined>>();
const Home = stackOf('home', 'PackageList');
const Account = stackOf('Profile', 'MyRecords');
const TabBar = () => (
  <Tab.Navigator>
    <Tab.Screen name="Home" component={Home} />
    <Tab.Screen name="Account" component={Account} />
  </Tab.Navigator>
);
const Root = createStack([
  { name: 'Start', component: Nothing },
  { name: 'ProductDetails', component: Nothing },
  { name: 'TabBar', component: TabBar },
] as never);

/** Each open screen, from the root to the one in front. */
function path() {
  const names: string[] = [];
  type State = NavigationState | undefined;
  for (let state: State = navigationRef.getRootState(); state;) {
    const { type, routes, index } = state;
    names.push(type === 'tab' ? routes[index]!.name : routes.map(({ name }) => name).join('+'));
    state = routes[index]?.state as State;
  }
  return names.join(' > ');
}

function open(origin: LinkOrigin, tab: string, screen: string) {
  takeNavigatorFor(origin);
  inTab(tab, screen as RouteName)({ deeplinkType: origin } as DeepLinkParams);
}

test('a link opens over the first page of its tab, and leaves everybody where they are when its screen isn’t there', async () => {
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
    open(origin, tab, screen);
    await advanceClock(50);
    expect(path()).toBe(expected);
  }

  // A list that is open already keeps nothing of the link before.
  const toList = inTab('Home', 'PackageList', take('category'));
  const link = { deeplinkType: DEEPLINK_FROM.NOTIFICATION } as DeepLinkParams;
  toList({ ...link, category: 'heart' });
  await advanceClock(50);
  toList(link);
  await advanceClock(50);
  expect(navigationRef.getCurrentRoute()).toMatchObject({ name: 'PackageList', params: link });
  expect(navigationRef.getCurrentRoute()!.params).not.toHaveProperty('category');

  // Home is where the tab begins, not one page further.
  ZekoRedirection[VELMO_HOME]!(link);
  await advanceClock(50);
  expect(path()).toBe('Start+TabBar > Home > home');
});
