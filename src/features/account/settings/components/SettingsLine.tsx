/*
 * Draws one setting as a row that can be pressed, with an optional icon and an optional value. The
 * presence of isOn selects between a switch and a button with an arrow, which changes both the
 * role for screen readers and what stands at the end of the row. The row keeps no state, so a
 * switch moves only when the caller passes a new isOn.
 */
import { StyleSheet, Text, View } from 'react-native';
import type { Picture } from '@/base/pictures/picture';
import { isRTL } from '@/base/texts/language';
import { hexToRgba } from '@/base/theme/hexToRgba';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { Press } from '@/components/buttons/Press';
import { Toggle } from '@/components/choices/Toggle';
import { Graphic } from '@/components/images/Graphic';
import { joinLabels } from '@/components/visibility/joinLabels';
import { MySettingsImages } from './MySettingsImages';

export interface SettingsLineProps {
  icon?: Picture;
  title: string;
  /** The current choice. */
  value?: string;
  /**
   * Colours the icon and, at an opacity of 0.08, the disc behind it. It has no effect without an
   * icon.
   */
  tintColor?: string;
  txtColor?: string;
  /** If this is set, the line is a switch. Otherwise it opens a screen. */
  isOn?: boolean;
  disabled?: boolean;
  hideDivider?: boolean;
  /**
   * Runs for both kinds of line. For a switch, it gets no new value, so the caller has to work
   * that out from the current one.
   */
  onPress: () => void;
}

/** A line in a list of settings. */
export function SettingsLine({ icon, title, value, isOn, ...rest }: SettingsLineProps) {
  const theme = useTokenizedTheme();
  const styles = Styles(theme);
  // These defaults apply only if the caller leaves the colour undefined.
  const { tintColor = theme.text.action, txtColor = theme.text.text_heading } = rest;
  // The comparison is with undefined because false is a valid state: a switch that is off must not
  // turn into a button.
  const isSwitch = isOn !== undefined;
  return (
    <>
      <Press
        accessibilityRole={isSwitch ? 'switch' : 'button'}
        aria-checked={isOn}
        accessibilityLabel={joinLabels(title, value)}
        disabled={rest.disabled}
        onPress={rest.onPress}
        pressedOpacity={0.6}
        style={styles.line}
      >
        {icon && (
          <View style={[styles.disc, { backgroundColor: hexToRgba(tintColor, 0.08) }]}>
            <Graphic source={icon} style={[styles.icon, { tintColor }]} />
          </View>
        )}
        <Text style={[styles.title, { color: txtColor }]}>{title}</Text>
        {!!value && <Text style={styles.value}>{value}</Text>}
        {isSwitch ? (
          <Toggle isOn={isOn} />
        ) : (
          <Graphic source={MySettingsImages.ARROW_RIGHT} style={[styles.arrow, isRTL() && styles.turned]} />
        )}
      </Press>
      {!rest.hideDivider && <View style={styles.divider} />}
    </>
  );
}

/**
 * The title takes the free width, while a long value is limited to 45% of the row, so that it
 * can't push the title out.
 */
const Styles = ({ border, text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    line: { minHeight: 64, flexDirection: 'row', alignItems: 'center', gap: 12, paddingVertical: 12 },
    disc: { width: 40, height: 40, alignItems: 'center', justifyContent: 'center', borderRadius: 12 },
    icon: { width: 20, height: 20 },
    title: { ...typography.subhead_medium, flex: 1 },
    value: {
      ...typography.content_regular,
      maxWidth: '45%',
      color: text.text_body,
      textAlign: 'end',
    },
    arrow: { width: 20, height: 20 },
    turned: { transform: [{ scaleX: -1 }] },
    divider: { height: 1, backgroundColor: border.border_default },
  });
