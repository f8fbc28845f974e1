import { Text, type StyleProp, type TextStyle } from 'react-native';
import { fontConfig } from '@/base/theme/legacy';
import { useTypeWriterEffect } from './useTypeWriterEffect';

interface Props {
  baseText?: string;
  animatedWords?: readonly string[];
  style?: StyleProp<TextStyle>;
}

/** A hint that types itself. It is only decoration: screen readers read the label of the field. */
export function TypeWriterHint({ baseText, animatedWords, style }: Props) {
  const hint = useTypeWriterEffect(baseText, animatedWords);
  return (
    <Text aria-hidden numberOfLines={1} style={style}>
      {hint.baseText}
      <Text style={fontConfig.DAVuved.bold}>
        {hint.animatedText}
        {hint.showCursor && '|'}
      </Text>
    </Text>
  );
}
