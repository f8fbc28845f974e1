import { Text, type StyleProp, type TextStyle } from 'react-native';
import { fontConfig } from '@/base/theme/legacy';
import { useTypeWriterEffect } from './useTypeWriterEffect';

interface Props {
  baseText?: string;
  animatedWords?: readonly string[];
  style?: StyleProp<TextStyle>;
}

/** The hint that types itself. It only decorates: a screen reader hears the field's own name. */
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
