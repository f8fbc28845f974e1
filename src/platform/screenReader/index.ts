import { AccessibilityInfo, Platform } from 'react-native';
import type { FocusOnFault, SayAloud, SpokenIn } from './types';

/** Android says the live regions of a screen by itself. iPhones have none. */
export const sayAloud: SayAloud = text => {
  if (Platform.OS === 'ios') AccessibilityInfo.announceForAccessibilityWithOptions(text, { queue: true });
};

export const focusOnFault: FocusOnFault = part => AccessibilityInfo.sendAccessibilityEvent(part, 'focus');

export const spokenIn: SpokenIn = language => ({ accessibilityLanguage: language });
