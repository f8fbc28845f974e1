import { Text, type TextProps } from 'react-native';
import type { kufi } from '@/base/theme/type';
import { useArabicLetters } from '../logic/useArabicLetters';

interface Props extends TextProps {
  weight: keyof typeof kufi;
}

/** An Arabic line on a screen in two languages. Screen readers change their voice for it. */
export function ArabicText({ weight, style, ...given }: Props) {
  // The first name is that of phones, the second one that of browsers.
  const language = { accessibilityLanguage: 'ar', lang: 'ar' };
  return <Text {...given} {...language} style={[style, useArabicLetters(weight)]} />;
}
