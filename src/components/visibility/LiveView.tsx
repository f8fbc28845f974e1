import { View, type ViewProps } from 'react-native';
import { textContentOf } from './textContentOf';
import { useAnnouncement } from './useAnnouncement';

/** Screen readers announce its texts when they appear or change, but not those that child components render themselves. */
export function LiveView(props: ViewProps) {
  useAnnouncement(textContentOf(props.children));
  return <View accessibilityLiveRegion="polite" {...props} />;
}
