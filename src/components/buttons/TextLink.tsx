import { Text, type TextProps } from 'react-native';
import { wordsIn } from '../visibility/wordsIn';
import { useIsMeant } from './useIsMeant';

interface Props extends Omit<TextProps, 'onPress'> {
  onPress: () => unknown;
}

/** Words within a text that lead on: a number to call, or the terms. */
export function TextLink({ onPress, ...given }: Props) {
  const isMeant = useIsMeant();
  return (
    <Text
      accessibilityRole="link"
      {...given}
      onPress={event => void (isMeant(event, wordsIn(given.children)) && onPress())}
    />
  );
}
