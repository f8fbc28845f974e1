import { View, type ViewProps } from 'react-native';
import { useAnnouncement } from './useAnnouncement';
import { textContentOf } from './textContentOf';

/** What appears or changes in it is said to those who don't see it. Its words have to stand in it, not in components. */
export function LiveView(given: ViewProps) {
  useAnnouncement(textContentOf(given.children));
  return <View accessibilityLiveRegion="polite" {...given} />;
}
