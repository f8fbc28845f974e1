import { StyleSheet, Text, View, type StyleProp, type TextStyle, type ViewStyle } from 'react-native';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { removeSpace, renderAutomationIDs } from '../automation/ids';

interface Props {
  title?: string;
  text?: string;
  containerStyle?: StyleProp<ViewStyle>;
  titleStyle?: StyleProp<TextStyle>;
  textStyle?: StyleProp<TextStyle>;
}

/** A caption above its value. It takes half of the row, so that two of them fit side by side. */
export function Titletext({ title, text, containerStyle, titleStyle, textStyle }: Props) {
  const styles = Styles(useTokenizedTheme());
  const id = removeSpace(title);
  return (
    <View style={[styles.container, containerStyle]}>
      <Text style={[styles.title, titleStyle]} {...renderAutomationIDs(id)}>
        {title}
      </Text>
      <Text style={[styles.text, textStyle]} {...renderAutomationIDs(`${id}text`)}>
        {text}
      </Text>
    </View>
  );
}

const Styles = ({ text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    container: { width: '50%', alignItems: 'flex-start', marginBottom: 24, paddingStart: 10 },
    title: { ...typography.content_bold, color: text.text_placeholder },
    text: { ...typography.subhead_medium, color: text.text_heading },
  });
