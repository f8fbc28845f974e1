/*
 * Builds the tab navigator for browsers on the library's `TabRouter`, but draws the bar and the
 * screens itself. The router's state is the single source for the tab in front: a press on a tab
 * dispatches an action, and the changed state renders everything again. A screen is mounted when
 * its tab first comes to the front, and stays mounted from then on, so the covered ones keep what
 * the user did there. The bar reads the titles, icons, colours and badges from the descriptors of
 * the same routes.
 */
import type { BottomTabNavigationOptions, createBottomTabNavigator } from '@react-navigation/bottom-tabs';
import {
  CommonActions,
  createNavigatorFactory,
  StackActions,
  TabRouter,
  useNavigationBuilder,
  type DefaultNavigatorOptions,
  type ParamListBase,
  type TabActionHelpers,
  type TabNavigationState,
  type TabRouterOptions,
} from '@react-navigation/native';
import { useState } from 'react';
import { StyleSheet, Text, View, type TextStyle, type ViewStyle } from 'react-native';
import { coveredScreen } from '@/base/navigation/coveredScreen.web';
import { Press } from '@/components/buttons/Press';
import { TabList } from '@/components/choices/TabList';

const ICON_SIZE = 25;

/**
 * `Tabs` picks three of these props. Another one has no effect until it is added both to that
 * `Pick` and to the options of `useNavigationBuilder`.
 */
type Options = DefaultNavigatorOptions<
  ParamListBase,
  string | undefined,
  TabNavigationState<ParamListBase>,
  BottomTabNavigationOptions,
  {},
  unknown
>;

/** The tabs in a browser. They support only the options that `TabBar` sets. */
function Tabs({
  children,
  screenOptions,
  UNSTABLE_router,
}: Pick<Options, 'children' | 'screenOptions' | 'UNSTABLE_router'>) {
  const { state, descriptors, navigation, render } = useNavigationBuilder<
    TabNavigationState<ParamListBase>,
    TabRouterOptions,
    TabActionHelpers<ParamListBase>,
    BottomTabNavigationOptions,
    {}
  >(TabRouter, { children, screenOptions, UNSTABLE_router });
  // The wider type exposes the state of a navigator inside a tab. It is absent until that
  // navigator has set it up, so `press` asks for its index before it uses it.
  const routes: { key: string; name: string; params?: object; state?: { index?: number; key?: string } }[] =
    state.routes;
  const activeRoute = routes[state.index]!;
  // Keys are only added. If the app starts on tab A and the user presses C, the list becomes A, C,
  // and the screen of B isn't mounted yet.
  const [openedKeys, setOpenedKeys] = useState([activeRoute.key]);
  // React repeats the render at once when state is set here, so the new tab never appears without
  // its screen, as it would for a moment with an effect. The condition ends the repetition.
  if (!openedKeys.includes(activeRoute.key)) setOpenedKeys([...openedKeys, activeRoute.key]);

  /** A press on the active tab returns to its first screen. */
  const press = ({ key, name, params, state: stackState }: typeof activeRoute) =>
    key === activeRoute.key
      ? stackState?.index && navigation.dispatch({ ...StackActions.popToTop(), target: stackState.key })
      : navigation.dispatch({ ...CommonActions.navigate(name, params), target: state.key });

  return render(
    <View style={styles.whole}>
      <View style={styles.screens}>
        {routes
          .filter(({ key }) => openedKeys.includes(key))
          .map(({ key }) => (
            <View
              key={key}
              aria-hidden={key !== activeRoute.key}
              style={[StyleSheet.absoluteFill, key !== activeRoute.key && coveredScreen]}
            >
              {descriptors[key]?.render()}
            </View>
          ))}
      </View>
      <TabList style={[styles.bar, descriptors[activeRoute.key]?.options.tabBarStyle as ViewStyle]}>
        {routes.map(route => {
          const focused = route.key === activeRoute.key;
          // Each route has a descriptor, also one whose screen hasn't been opened, so the bar is
          // complete from the start.
          const options = descriptors[route.key]!.options;
          // The label places this colour after `tabBarLabelStyle`, so it wins over a colour set
          // there.
          const color = (focused ? options.tabBarActiveTintColor : options.tabBarInactiveTintColor) as string;
          // A badge of 0 is shown, since only null and undefined leave it out.
          return (
            <Press
              key={route.key}
              role="tab"
              aria-selected={focused}
              onPress={() => press(route)}
              // The press is visible immediately, since the screen may take longer.
              pressedOpacity={0.6}
              style={styles.tab}
            >
              {options.tabBarIcon?.({ focused, color, size: ICON_SIZE })}
              <Text numberOfLines={1} style={[options.tabBarLabelStyle, { color }]}>
                {options.title}
              </Text>
              {options.tabBarBadge != null && (
                <Text style={[styles.badge, options.tabBarBadgeStyle as TextStyle]}>
                  {options.tabBarBadge}
                </Text>
              )}
            </Press>
          );
        })}
      </TabList>
    </View>,
  );
}

/**
 * The badge starts 4 past the middle of its tab. An icon with a width of 25 reaches 12.5 past it,
 * so the two overlap by 8.5.
 */
const styles = StyleSheet.create({
  whole: { flex: 1 },
  screens: { flex: 1, overflow: 'hidden' },
  bar: { flexDirection: 'row' },
  tab: { flex: 1, alignItems: 'center', paddingTop: 6.5, gap: 1.5 },
  // At the upper corner of the icon.
  badge: {
    position: 'absolute',
    top: 0,
    start: '50%',
    minWidth: 18,
    height: 18,
    marginStart: 4,
    paddingHorizontal: 4,
    borderRadius: 9,
    textAlign: 'center',
    color: 'white',
  },
});

/** Browsers need no other bar and no other button: the tabs above are made of `TabList` and `Press`. */
export const renderTabBar = undefined;
export const tabButton = (_name: string) => undefined;

/**
 * The cast gives callers the same types as on phones. The compiler therefore accepts options here
 * that `Tabs` doesn't read.
 */
export const createTabNavigator = createNavigatorFactory(Tabs) as typeof createBottomTabNavigator;
