import { AccessibilityInfo, Platform } from 'react-native';
import type { AnnounceTitle, FocusError, Announce, GetSpeechLanguageProps } from './types';

/**
 * iPhones have no live regions. On Android, React Native leaves out those without a look of their own. TalkBack says a text
 * only once if it's also in a live region.
 */
export const announce: Announce = text =>
  AccessibilityInfo.announceForAccessibilityWithOptions(text, { queue: true });

/** iPhones announce a new screen by themselves. */
export const announceTitle: AnnounceTitle = title => {
  if (title && Platform.OS === 'android') announce(title);
};

export const focusError: FocusError = formSection =>
  AccessibilityInfo.sendAccessibilityEvent(formSection, 'focus');

export const getSpeechLanguageProps: GetSpeechLanguageProps = language => ({
  accessibilityLanguage: language,
});
