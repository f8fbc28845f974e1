import { View, type ViewProps } from 'react-native';
import { useLabelledViewProps } from './useLabelledViewProps';

interface Props extends ViewProps {
  text: string;
}

/** Screen readers read the text instead of the content. */
export const ScreenReaderText = ({ text, ...rest }: Props) => (
  <View {...useLabelledViewProps()} accessibilityLabel={text} {...rest} />
);
