/*
 * Draws a ribbon that is positioned absolutely over its parent, with either a caller's text or two
 * translated pieces joined into one line. The same text, without its spaces, becomes the
 * automation id, so the id changes with the language and with `customText`.
 */
import { StyleSheet, Text, View, type StyleProp, type TextStyle, type ViewStyle } from 'react-native';
import { useText } from '@/base/texts/text';
import { legacyTheme, type LegacyTheme } from '@/base/theme/legacy';
import { removeSpace, renderAutomationIDs } from '../automation/ids';

/**
 * An empty `customText` counts as none and gives the usual text.
 */
interface Props {
  /** Replaces the usual text. Its only style is `customTextStyle`. */
  customText?: string;
  customTextStyle?: StyleProp<TextStyle>;
  customContainerStyle?: StyleProp<ViewStyle>;
}

/** The red ribbon at the top of a card: the offer exists only in the app. */
export function CardBadge({ customText, customTextStyle, customContainerStyle }: Props) {
  const t = useText();
  const styles = Styles(legacyTheme);
  // Nothing is put between the two pieces when they are joined, so a space between them has to
  // come from the translations.
  const [start, name] = [t('PackageDetails.my'), t('PackageDetails.velmoExclusive')];
  return (
    <View style={[styles.ribbon, customContainerStyle]}>
      {customText ? (
        <Text style={customTextStyle} {...renderAutomationIDs(removeSpace(customText))}>
          {customText}
        </Text>
      ) : (
        <Text style={styles.text} {...renderAutomationIDs(removeSpace(start + name))}>
          {start}
          <Text style={styles.name}>{name}</Text>
        </Text>
      )}
    </View>
  );
}

/**
 * `name` sets only a font because a nested `Text` inherits the size and colour of the `Text`
 * around it.
 */
const Styles = ({ colors, fonts, fontSize }: LegacyTheme) =>
  StyleSheet.create({
    ribbon: {
      position: 'absolute',
      top: 7,
      start: 0,
      zIndex: 1,
      padding: 4,
      borderTopEndRadius: 4,
      borderBottomEndRadius: 4,
      backgroundColor: colors.secondaryRedColor,
    },
    text: { ...fonts.DAVuved.medium, ...fontSize.fontSize10, color: colors.white },
    name: fonts.DAVuved.bold,
  });
