import { Text, type TextProps } from 'react-native';
import { textContentOf } from '../visibility/textContentOf';
import { useDoublePressFilter } from './useDoublePressFilter';

interface Props extends Omit<TextProps, 'onPress'> {
  onPress: () => unknown;
}

/** A link inside a text: a phone number, or the terms. */
export function TextLink({ onPress, ...rest }: Props) {
  const isIntentional = useDoublePressFilter();
  return (
    <Text
      accessibilityRole="link"
      {...rest}
      onPress={event => void (isIntentional(event, textContentOf(rest.children)) && onPress())}
    />
  );
}
