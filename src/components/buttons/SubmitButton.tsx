import type { ReactNode } from 'react';
import { StyleSheet, Text, View, type StyleProp, type TextStyle, type ViewStyle } from 'react-native';
import { legacyTheme, type LegacyTheme } from '@/base/theme/legacy';
import { green, neutral } from '@/base/theme/ramps';
import { renderAutomationIDs } from '../automation/ids';
import { Press, type PressProps } from './Press';
import { Graphic, type ImageSource } from '../images/Graphic';

interface Props<Identifier> extends Omit<PressProps, 'onPress' | 'style' | 'heldOpacity' | 'children'> {
  titleText?: string;
  onPressSubmit: (identifier: Identifier) => void;
  /** Handed back on a press, so that one handler can serve several buttons. */
  identifier?: Identifier;
  /** Takes presses away, not colour: the caller gives the disabled look. */
  disabled?: boolean;
  buttonStyle?: StyleProp<ViewStyle>;
  textStyle?: StyleProp<TextStyle>;
  /** Without it only `buttonStyle` holds. */
  defaultStyle?: boolean;
  /** While a finger is on it. */
  activeOpacity?: number;
  automation?: string;
  /** Stands in place of the label. */
  bgImage?: ImageSource;
  leftIcon?: ReactNode;
}

/** The plain full-width action of forms: continue, confirm, add. */
export function SubmitButton<Identifier = undefined>({
  titleText,
  onPressSubmit,
  identifier,
  buttonStyle,
  textStyle,
  defaultStyle = true,
  activeOpacity = 0,
  automation,
  bgImage,
  leftIcon,
  ...given
}: Props<Identifier>) {
  const styles = Styles(legacyTheme);
  return (
    <Press
      accessibilityLabel={titleText}
      {...given}
      {...renderAutomationIDs(automation)}
      onPress={() => onPressSubmit(identifier as Identifier)}
      heldOpacity={activeOpacity}
      style={[defaultStyle && styles.button, buttonStyle]}
    >
      {bgImage ? (
        <Graphic source={bgImage} resizeMode="center" style={styles.image} />
      ) : (
        <View style={styles.row}>
          {leftIcon}
          <Text style={[styles.title, textStyle]}>{titleText}</Text>
        </View>
      )}
    </Press>
  );
}

const Styles = ({ fonts, fontSize }: LegacyTheme) =>
  StyleSheet.create({
    button: {
      width: '100%',
      minHeight: 48,
      alignItems: 'center',
      justifyContent: 'center',
      paddingHorizontal: 16,
      paddingVertical: 8,
      borderRadius: 8,
      backgroundColor: green._700,
    },
    row: { flexDirection: 'row', alignItems: 'center', justifyContent: 'center', gap: 8 },
    title: {
      ...fonts.DAVuved.bold,
      flexShrink: 1,
      ...fontSize.fontSize16,
      color: neutral.white,
      textAlign: 'center',
    },
    image: { width: 58, height: 24 },
  });
