import type { BottomTabBarButtonProps } from '@react-navigation/bottom-tabs';
import { PlatformPressable } from '@react-navigation/elements';
import { useDoublePressFilter } from '@/components/buttons/useDoublePressFilter';

export { createBottomTabNavigator as createTabNavigator } from '@react-navigation/bottom-tabs';

/** The library's own tab, which the second press of a trembling finger doesn't reach. */
export const tabButton = (name: string) => (given: BottomTabBarButtonProps) => (
  <TabButton {...given} name={name} />
);

function TabButton({ name, onPress, ...given }: BottomTabBarButtonProps & { name: string }) {
  const isMeant = useDoublePressFilter();
  return <PlatformPressable {...given} onPress={event => isMeant(event, name) && onPress?.(event)} />;
}
