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
import { useDeferredValue, useState } from 'react';
import { StyleSheet, Text, View, type TextStyle, type ViewStyle } from 'react-native';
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
function Tabs({ children, screenOptions }: Pick<Options, 'children' | 'screenOptions'>) {
  const { state, descriptors, navigation, render } = useNavigationBuilder<
    TabNavigationState<ParamListBase>,
    TabRouterOptions,
    TabActionHelpers<ParamListBase>,
    BottomTabNavigationOptions,
    {}
  >(TabRouter, { children, screenOptions });
  const routes: { key: string; name: string; params?: object; state?: { index?: number; key?: string } }[] =
    state.routes;
  const front = routes[state.index]!;
  // The bar answers the touch at once. The screens of the tab follow as soon as they are drawn.
  const shown = useDeferredValue(front.key);
  const [opened, setOpened] = useState([shown]);
  if (!opened.includes(shown)) setOpened([...opened, shown]);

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
              aria-hidden={key !== shown}
              style={[StyleSheet.absoluteFill, key !== shown && styles.behind]}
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
  // The screens of other tabs keep their place, but nobody tabs into them.
  behind: { visibility: 'hidden', zIndex: -1 } as ViewStyle,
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
    fontSize: 12,
    lineHeight: 18,
    textAlign: 'center',
    color: 'white',
  },
});

export const createTabNavigator = createNavigatorFactory(Tabs) as typeof createBottomTabNavigator;
