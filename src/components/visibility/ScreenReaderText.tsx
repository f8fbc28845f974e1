import { View, type ViewProps } from 'react-native';
import { useOwnStop } from './ownStop';

interface Props extends ViewProps {
  text: string;
}

/** A screen reader says the text in place of what is drawn. */
export const ScreenReaderText = ({ text, ...given }: Props) => (
  <View {...useOwnStop()} accessibilityLabel={text} {...given} />
);
