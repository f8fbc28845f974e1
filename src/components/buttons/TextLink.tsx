import { Text, type TextProps } from 'react-native';
import { textContentOf } from '../visibility/textContentOf';
import { useDoublePressFilter } from './useDoublePressFilter';

interface Props extends Omit<TextProps, 'onPress'> {
  onPress: () => unknown;
}

/** Words within a text that lead on: a number to call, or the terms. */
export function TextLink({ onPress, ...given }: Props) {
  const isMeant = useDoublePressFilter();
  return (
    <Text
      accessibilityRole="link"
      {...given}
      onPress={event => void (isMeant(event, textContentOf(given.children)) && onPress())}
    />
  );
}
