import { Text, type TextProps } from 'react-native';
import type { kufi } from '@/base/theme/typography';
import { getSpeechLanguageProps } from '@/platform/screenReader';
import { useArabicLetters } from '../logic/useArabicLetters';

interface Props extends TextProps {
  weight: keyof typeof kufi;
}

/** An Arabic line on a screen in two languages. */
export const ArabicText = ({ weight, style, ...given }: Props) => (
  <Text {...given} {...getSpeechLanguageProps('ar')} style={[style, useArabicLetters(weight)]} />
);
