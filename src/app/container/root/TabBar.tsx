import { useState } from 'react';
import { Platform, StyleSheet, useWindowDimensions } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { shallowEqual, useSelector } from 'react-redux';
import { getFittingFontSize } from '@/base/helpers/getFittingFontSize';
import { createStack, preloadScreen, type ScreenEntry } from '@/base/navigation/createStack';
import { declareTabs } from '@/base/navigation/screenLocations';
import { tabRouter } from '@/base/navigation/stackRouter';
import type { Picture } from '@/base/pictures/picture';
import type { RootState } from '@/base/store/state';
import { useText, type TextKey } from '@/base/texts/text';
import { hexToRgba } from '@/base/theme/hexToRgba';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { Graphic } from '@/components/images/Graphic';
import { AboveTabs } from '@/components/screen/aboveTabs';
import { tabBarHeight } from './tabBarHeight';
import { createTabNavigator, renderTabBar, tabButton } from './tabNavigator';

/** A tab. Its first screen opens when the user presses the tab. */
export interface TabEntry {
  name: string;
  title: TextKey;
  icon: Picture;
  /** The number on the tab, such as the products in the cart. */
  count?: (state: RootState) => number;
  screens: readonly ScreenEntry[];
}

/** Creates the main screen, with the tab bar at the bottom. */
export function createTabBar(tabs: readonly TabEntry[]) {
  const Tab = createTabNavigator<Record<string, object | undefined>>();
  const entries = tabs.map(({ screens, ...tab }) => ({ ...tab, component: createStack(screens) }));
  const screens = Object.fromEntries(tabs.map(tab => [tab.name, tab.screens.map(({ name }) => name)]));
  declareTabs(screens);
  // The first screen of the first tab is preloaded, because users see it first.
  void preloadScreen(tabs[0]!.screens[0]!.name);
  return function TabBar() {
    useState(() => declareTabs(screens));
    const t = useText();
    const theme = useTokenizedTheme();
    const counts = useSelector((state: RootState) => tabs.map(({ count }) => count?.(state)), shallowEqual);
    const insets = useSafeAreaInsets();
    const { width, fontScale } = useWindowDimensions();
    // iPhones enlarge a title while the user touches it, so the tab bar doesn't grow there.
    const letterScale = isIOS ? 1 : Math.max(1, fontScale);
    const styles = Styles(theme, insets.bottom, letterScale);
    // The letters grow only as long as each title fits below its icon.
    const fontSize = getFittingFontSize(
      entries.map(({ title }) => t(title)),
      (width / entries.length - 2 * BESIDE_LABEL) / letterScale,
      styles.labelStyle.fontSize,
    );
    return (
      <AboveTabs value>
        <Tab.Navigator
          UNSTABLE_router={tabRouter}
          tabBar={renderTabBar}
          screenOptions={{
            headerShown: false,
            tabBarLabelPosition: 'below-icon',
            tabBarActiveTintColor: theme.text.text_highlight_primary,
            tabBarInactiveTintColor: theme.text.text_placeholder,
            tabBarStyle: styles.bottomBarContainerStyle,
            tabBarLabelStyle: [styles.labelStyle, { fontSize }],
            tabBarItemStyle: styles.tabBarItemStyle,
            tabBarBadgeStyle: styles.badgeStyle,
          }}
        >
          {entries.map(({ name, title, icon, component }, index) => (
            <Tab.Screen
              key={name}
              name={name}
              component={component}
              options={{
                title: t(title),
                // An iPhone reads the title and position by itself. The library's label would add the position in English.
                tabBarAccessibilityLabel: isIOS ? t(title) : undefined,
                tabBarButton: tabButton(t(title)),
                tabBarBadge: counts[index] || undefined,
                tabBarIcon: ({ color, size }) => (
                  <Graphic source={icon} style={{ width: size, height: size, tintColor: color }} />
                ),
              }}
            />
          ))}
        </Tab.Navigator>
      </AboveTabs>
    );
  };
}

const isIOS = Platform.OS === 'ios';
const BESIDE_LABEL = 4;

/** On Android, the phone may have its own buttons below the tab bar. */
function Styles({ colors, surface, typography }: TokenizedTheme, bottomInset: number, letterScale: number) {
  const phoneButtonsHeight = isIOS ? 0 : bottomInset;
  return StyleSheet.create({
    bottomBarContainerStyle: {
      height: tabBarHeight(bottomInset, letterScale),
      paddingTop: 12,
      paddingBottom: (isIOS ? 20 : 8) + phoneButtonsHeight,
      borderTopWidth: 0,
      backgroundColor: surface.surface_card,
      boxShadow: [{ offsetX: 0, offsetY: -4, blurRadius: 4, color: hexToRgba(colors.neutral_600, 0.1) }],
    },
    labelStyle: { ...(isIOS ? typography.footer_bold : typography.caption_bold), textAlign: 'center' },
    tabBarItemStyle: {},
    badgeStyle: {
      marginEnd: 2,
      // The badge doesn't grow with the letters.
      fontSize: 12 / letterScale,
      lineHeight: 18 / letterScale,
      backgroundColor: surface.surface_primary,
    },
  });
}
