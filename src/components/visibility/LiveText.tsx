import { Text, type TextProps } from 'react-native';
import { useAnnouncement } from './useAnnouncement';
import { textContentOf } from './textContentOf';

/** A text that says itself when it appears or changes, such as how much has been found. */
export function LiveText(given: TextProps) {
  useAnnouncement(textContentOf(given.children));
  return <Text accessibilityLiveRegion="polite" {...given} />;
}
