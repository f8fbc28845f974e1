import { Text, type TextProps } from 'react-native';
import { textContentOf } from './textContentOf';
import { useAnnouncement } from './useAnnouncement';

/** A text that screen readers announce when it appears or changes, for example a number of results. */
export function LiveText(props: TextProps) {
  useAnnouncement(textContentOf(props.children));
  return <Text accessibilityLiveRegion="polite" {...props} />;
}
