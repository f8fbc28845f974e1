import {
  BottomTabBar,
  type BottomTabBarButtonProps,
  type BottomTabBarProps,
} from '@react-navigation/bottom-tabs';
import { PlatformPressable } from '@react-navigation/elements';
import { useDoublePressFilter } from '@/components/buttons/useDoublePressFilter';
import { TabList } from '@/components/choices/TabList';

export { createBottomTabNavigator as createTabNavigator } from '@react-navigation/bottom-tabs';

/** The library's own tab bar. It doesn't tell VoiceOver that its buttons are tabs. */
export const renderTabBar = (props: BottomTabBarProps) => (
  <TabList>
    <BottomTabBar {...props} />
  </TabList>
);

/** The library's own tab button. It ignores the second press of an accidental double tap. */
export const tabButton = (name: string) => (props: BottomTabBarButtonProps) => (
  <TabButton {...props} name={name} />
);

function TabButton({ name, onPress, ...rest }: BottomTabBarButtonProps & { name: string }) {
  const isIntended = useDoublePressFilter();
  return <PlatformPressable {...rest} onPress={event => isIntended(event, name) && onPress?.(event)} />;
}
