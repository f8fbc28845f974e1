/*
 * Draws a pressable row with icon, title and chosen value, ending in a toggle or an arrow. It
 * keeps no state of its own: a press only calls onPress, and the toggle moves once the caller
 * passes a new isOn. Title and value are joined into one label for screen readers, such as
 * "Language, English".
 */
import { StyleSheet, Text, View } from 'react-native';
import { Press } from '@/common/components/buttons/Press';
import { Graphic } from '@/common/components/images/Graphic';
import type { Picture } from '@/common/pictures/picture';
import { isRTL } from '@/common/texts/language';
import { useTokenizedTheme, type TokenizedTheme } from '@/common/theme/tokenized';
import { MySettingsImages } from './MySettingsImages';
import { Toggle } from './Toggle';

interface Props {
  icon?: Picture;
  title: string;
  /** What is chosen now. */
  value?: string;
  tintColor?: string;
  /**
   * Without it the title keeps the heading colour of the theme.
   */
  txtColor?: string;
  /** Makes the line a switch, else it leads on. */
  isOn?: boolean;
  disabled?: boolean;
  hideDivider?: boolean;
  onPress: () => void;
}

/** One line of a list of settings. */
export function SettingsLine({ title, value, isOn, ...given }: Props) {
  const styles = Styles(useTokenizedTheme());
  // Compared with undefined because false is a switch too, one that is off; a plain truth test
  // would give it an arrow and the role of a button.
  const isSwitch = isOn !== undefined;
  return (
    <>
      <Press
        accessibilityRole={isSwitch ? 'switch' : 'button'}
        aria-checked={isOn}
        accessibilityLabel={[title, value].filter(Boolean).join(', ')}
        disabled={given.disabled}
        onPress={given.onPress}
        heldOpacity={0.6}
        style={styles.line}
      >
        <Graphic source={given.icon} style={[styles.icon, { tintColor: given.tintColor }]} />
        <Text style={[styles.title, !!given.txtColor && { color: given.txtColor }]}>{title}</Text>
        {!!value && <Text style={styles.value}>{value}</Text>}
        {isSwitch ? (
          <Toggle isOn={isOn} />
        ) : (
          <Graphic source={MySettingsImages.ARROW_RIGHT} style={[styles.arrow, isRTL() && styles.turned]} />
        )}
      </Press>
      {!given.hideDivider && <View style={styles.divider} />}
    </>
  );
}

/**
 * The value takes at most 45% of the line, 135 of 300, and the title fills what is left. The cast
 * only gets 'end' past the type of textAlign; the value stays 'end', which follows the direction
 * of the layout. The arrow has to be mirrored by hand with turned.
 */
const Styles = ({ border, colors, text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    line: { minHeight: 60, flexDirection: 'row', alignItems: 'center', gap: 12, paddingVertical: 12 },
    icon: { width: 24, height: 24, tintColor: colors.primary_400 },
    title: { ...typography.subhead_medium, flex: 1, color: text.text_heading },
    value: { ...typography.content_regular, maxWidth: '45%', color: text.text_body, textAlign: 'end' as 'right' },
    arrow: { width: 20, height: 20, tintColor: text.text_placeholder },
    turned: { transform: [{ scaleX: -1 }] },
    divider: { height: 1, backgroundColor: border.border_default },
  });
