import type { ReactNode } from 'react';
import { StyleSheet, Text, View, type StyleProp, type TextStyle, type ViewStyle } from 'react-native';
import { green, neutral } from '@/base/theme/colors';
import { legacyTheme, type LegacyTheme } from '@/base/theme/legacy';
import { renderAutomationIDs } from '../automation/ids';
import { Graphic, type ImageSource } from '../images/Graphic';
import { Press, type PressProps } from './Press';

interface Props<Identifier> extends Omit<PressProps, 'onPress' | 'style' | 'pressedOpacity' | 'children'> {
  titleText?: string;
  onPressSubmit: (identifier: Identifier) => void;
  /** Passed to `onPressSubmit`, so that several buttons can share one handler. */
  identifier?: Identifier;
  /** Only ignores presses: the caller sets the disabled colours. */
  disabled?: boolean;
  buttonStyle?: StyleProp<ViewStyle>;
  textStyle?: StyleProp<TextStyle>;
  /** If false, only `buttonStyle` applies. */
  defaultStyle?: boolean;
  /** The opacity while the button is pressed. */
  activeOpacity?: number;
  automation?: string;
  /** Shown instead of the label. */
  bgImage?: ImageSource;
  leftIcon?: ReactNode;
}

/** The full-width button of forms: continue, confirm, add. */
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
  ...rest
}: Props<Identifier>) {
  const styles = Styles(legacyTheme);
  return (
    <Press
      accessibilityLabel={titleText}
      {...rest}
      {...renderAutomationIDs(automation)}
      onPress={() => onPressSubmit(identifier as Identifier)}
      pressedOpacity={activeOpacity}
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
