import { Text, type TextProps } from 'react-native';
import type { kufi } from '@/base/theme/typography';
import { getSpeechLanguageProps } from '@/platform/screenReader';
import { useArabicFont } from '../logic/useArabicFont';

interface Props extends TextProps {
  weight: keyof typeof kufi;
}

/** An Arabic text on a screen that shows two languages. */
export const ArabicText = ({ weight, style, ...rest }: Props) => (
  <Text {...rest} {...getSpeechLanguageProps('ar')} style={[style, useArabicFont(weight)]} />
);
