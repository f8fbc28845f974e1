import { useId, type ReactNode } from 'react';
import {
  StyleSheet,
  Text,
  View,
  type ImageStyle,
  type StyleProp,
  type TextStyle,
  type ViewProps,
  type ViewStyle,
} from 'react-native';
import { removeSpace, renderAutomationIDs } from '../automation/ids';
import { Graphic, type ImageSource } from '../images/Graphic';
import { useAnnouncement } from '../visibility/useAnnouncement';
import { FieldErrorContext } from './fieldErrorContext';

/** The props that all fields share: the title, the error message and other texts around the input. */
export interface FrameProps {
  title?: string;
  customTitleStyle?: StyleProp<TextStyle>;
  /** A smaller text after the title. It needs a `title`. */
  secondaryTitle?: string;
  customSecondaryTitleStyle?: StyleProp<TextStyle>;
  titleRightView?: ReactNode;
  /** Without `isError`, the row under the field is hidden, with all its texts. */
  isError?: boolean;
  errorMessage?: string;
  customErrorMessageStyle?: StyleProp<TextStyle>;
  rightMessage?: string;
  customRightMessageStyle?: StyleProp<TextStyle>;
  parentStyle?: StyleProp<ViewStyle>;
  /** The layout of the whole field. */
  onLayout?: ViewProps['onLayout'];
}

export interface FrameStyles {
  titleStyle: TextStyle;
  secondaryTitleStyle: TextStyle;
  errorMessageStyle: TextStyle;
  rightMessageStyle: TextStyle;
  titleIconStyle?: ImageStyle;
}

interface Props extends FrameProps {
  styles: FrameStyles;
  children: ReactNode;
  /** Replaces the title, for example by one that floats. */
  label?: ReactNode;
  errorIcon?: ImageSource;
  /** The automation ids of the row under the field. */
  automation?: { icon?: string; message: string; rightMessage: string };
  testID?: string;
}

const identifiers = { icon: 'error_Icon', message: 'error_Message', rightMessage: 'right_Message' };

/** The frame of all fields: the title, the input, and the error message. */
export function FieldFrame({ styles, children, errorIcon, automation = identifiers, ...rest }: Props) {
  const id = useId();
  const text = rest.isError ? rest.errorMessage : undefined;
  useAnnouncement(text);
  return (
    <View style={rest.parentStyle} onLayout={rest.onLayout} testID={rest.testID}>
      {!!rest.title && (
        <View style={shapes.row}>
          <View style={shapes.inner}>
            {rest.label ?? (
              <Text
                style={[styles.titleStyle, rest.customTitleStyle]}
                {...renderAutomationIDs(removeSpace(rest.title))}
              >
                {rest.title}
              </Text>
            )}
            {!!rest.secondaryTitle && (
              <Text
                style={[styles.secondaryTitleStyle, rest.customSecondaryTitleStyle]}
                {...renderAutomationIDs(removeSpace(rest.secondaryTitle))}
              >
                {rest.secondaryTitle}
              </Text>
            )}
          </View>
          {rest.titleRightView}
        </View>
      )}
      <FieldErrorContext value={{ id, text }}>{children}</FieldErrorContext>
      {rest.isError && (
        <View style={[shapes.row, shapes.errorRow]} accessibilityLiveRegion="polite">
          <View style={shapes.inner}>
            {errorIcon && (
              <Graphic
                source={errorIcon}
                style={styles.titleIconStyle}
                {...renderAutomationIDs(automation.icon)}
              />
            )}
            {!!rest.errorMessage && (
              <Text
                id={id}
                style={[styles.errorMessageStyle, shapes.message, rest.customErrorMessageStyle]}
                {...renderAutomationIDs(automation.message)}
              >
                {rest.errorMessage}
              </Text>
            )}
          </View>
          {!!rest.rightMessage && (
            <Text
              style={[styles.rightMessageStyle, rest.customRightMessageStyle]}
              {...renderAutomationIDs(automation.rightMessage)}
            >
              {rest.rightMessage}
            </Text>
          )}
        </View>
      )}
    </View>
  );
}

const shapes = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', gap: 8 },
  inner: { flexDirection: 'row', alignItems: 'center', flexShrink: 1, gap: 6 },
  errorRow: { marginTop: 4, alignItems: 'flex-start' },
  message: { flexShrink: 1 },
});
