import { AccessibilityInfo, Platform } from 'react-native';
import type { FocusOnFault, SayAloud, SpokenIn } from './types';

/** Android announces changes in the live regions of a screen by itself. iPhones have no live regions. */
export const sayAloud: SayAloud = text => {
  if (Platform.OS === 'ios') AccessibilityInfo.announceForAccessibilityWithOptions(text, { queue: true });
};

export const focusOnFault: FocusOnFault = formSection =>
  AccessibilityInfo.sendAccessibilityEvent(formSection, 'focus');

export const spokenIn: SpokenIn = language => ({ accessibilityLanguage: language });
