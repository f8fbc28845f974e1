import { Text, View, type ViewProps } from 'react-native';
import { visuallyHidden } from './visuallyHidden';

interface Props extends ViewProps {
  text: string;
}

/** A screen reader says the text in place of what is drawn. A page has names for controls and pictures only. */
export const ScreenReaderText = ({ text, children, style, ...given }: Props) => (
  <View {...given}>
    <Text style={visuallyHidden}>{text}</Text>
    <View aria-hidden style={style}>
      {children}
    </View>
  </View>
);
