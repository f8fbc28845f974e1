import { View, type ViewProps } from 'react-native';

interface Props extends ViewProps {
  text: string;
}

/** A screen reader says the text in place of what is drawn. */
export const ReadAs = ({ text, ...given }: Props) => <View accessible accessibilityLabel={text} {...given} />;
