import { AccessibilityInfo, Platform } from 'react-native';
import type { FocusError, Announce, GetSpeechLanguageProps } from './types';

/** Android announces changes in the live regions of a screen by itself. iPhones have no live regions. */
export const announce: Announce = text => {
  if (Platform.OS === 'ios') AccessibilityInfo.announceForAccessibilityWithOptions(text, { queue: true });
};

export const focusError: FocusError = formSection =>
  AccessibilityInfo.sendAccessibilityEvent(formSection, 'focus');

export const getSpeechLanguageProps: GetSpeechLanguageProps = language => ({
  accessibilityLanguage: language,
});
