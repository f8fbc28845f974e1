import { StyleSheet, Text, View, type StyleProp, type TextStyle, type ViewStyle } from 'react-native';
import type { LegacyTheme } from '@/base/theme/legacy';
import type { OrbiskTheme } from '@/base/theme/orbisk';
import { pickStyles, type AnyTheme } from '@/base/theme/pickStyles';
import { removeSpace, renderAutomationIDs } from '../automation/ids';

interface Props {
  theme?: AnyTheme;
  title?: string;
  text?: string;
  containerStyle?: StyleProp<ViewStyle>;
  titleStyle?: StyleProp<TextStyle>;
  textStyle?: StyleProp<TextStyle>;
}

/** A caption over its value. Two of them stand side by side. */
export function Titletext({ theme, title, text, containerStyle, titleStyle, textStyle }: Props) {
  const styles = pickStyles(theme, { legacy: TitletextStyles, orbisk: TitletextStylesOrbisk });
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

const shapes = (title: TextStyle, text: TextStyle) =>
  StyleSheet.create({
    container: { width: '50%', alignItems: 'flex-start', marginBottom: 24, paddingStart: 10 },
    title,
    text,
  });

const TitletextStyles = ({ colors, fonts, fontSize }: LegacyTheme) =>
  shapes(
    { ...fonts.DAVuved.semiBold, ...fontSize.fontSize14, color: colors.inputPlaceholderColor },
    { ...fonts.DAVuved.semiBold, ...fontSize.fontSize17, color: colors.tangaroa },
  );

const TitletextStylesOrbisk = ({ colors: { neutralColors }, typography }: OrbiskTheme) =>
  shapes(
    { ...typography.strong_14_bold, color: neutralColors._400 },
    { ...typography.subhead_16_semiBold, color: neutralColors._900 },
  );
