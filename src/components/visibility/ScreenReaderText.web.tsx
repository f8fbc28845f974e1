import { Text, View, type ViewProps } from 'react-native';
import { visuallyHidden } from './visuallyHidden';

interface Props extends ViewProps {
  text: string;
}

/** Screen readers read the text instead of the content. In browsers only controls and images can have a label. */
export const ScreenReaderText = ({ text, children, style, ...rest }: Props) => (
  <View {...rest}>
    <Text style={visuallyHidden}>{text}</Text>
    <View aria-hidden style={style}>
      {children}
    </View>
  </View>
);
