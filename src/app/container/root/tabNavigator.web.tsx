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

const ICON = 25;

type Options = DefaultNavigatorOptions<
  ParamListBase,
  string | undefined,
  TabNavigationState<ParamListBase>,
  BottomTabNavigationOptions,
  {},
  unknown
>;

/** The tabs of a browser. Of the phone's options it knows those that `TabBar` sets. */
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
  const routes: { key: string; name: string; params?: object; state?: { index?: number; key?: string } }[] =
    state.routes;
  const front = routes[state.index]!;
  const [opened, setOpened] = useState([front.key]);
  if (!opened.includes(front.key)) setOpened([...opened, front.key]);

  /** The tab in front leads back to its first screen. */
  const press = ({ key, name, params, state: inner }: typeof front) =>
    key === front.key
      ? inner?.index && navigation.dispatch({ ...StackActions.popToTop(), target: inner.key })
      : navigation.dispatch({ ...CommonActions.navigate(name, params), target: state.key });

  return render(
    <View style={styles.whole}>
      <View style={styles.screens}>
        {routes
          .filter(({ key }) => opened.includes(key))
          .map(({ key }) => (
            <View
              key={key}
              aria-hidden={key !== front.key}
              style={[StyleSheet.absoluteFill, key !== front.key && coveredScreen]}
            >
              {descriptors[key]?.render()}
            </View>
          ))}
      </View>
      <View role="tablist" style={[styles.bar, descriptors[front.key]?.options.tabBarStyle as ViewStyle]}>
        {routes.map(route => {
          const focused = route.key === front.key;
          const options = descriptors[route.key]!.options;
          const color = (focused ? options.tabBarActiveTintColor : options.tabBarInactiveTintColor) as string;
          return (
            <Press
              key={route.key}
              role="tab"
              aria-selected={focused}
              onPress={() => press(route)}
              // Shows at once that it was touched: the screens behind it take longer.
              pressedOpacity={0.6}
              style={styles.tab}
            >
              {options.tabBarIcon?.({ focused, color, size: ICON })}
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
      </View>
    </View>,
  );
}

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

/** The tabs above are made of `Press`. */
export const tabButton = (_name: string) => undefined;

export const createTabNavigator = createNavigatorFactory(Tabs) as typeof createBottomTabNavigator;
