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
import { FieldFault } from './fault';

/** What every field can say around its input, under the names that callers use. */
export interface FrameProps {
  title?: string;
  customTitleStyle?: StyleProp<TextStyle>;
  /** A smaller second label; only beside a title. */
  secondaryTitle?: string;
  customSecondaryTitleStyle?: StyleProp<TextStyle>;
  titleRightView?: ReactNode;
  /** Without it nothing of the row under the field shows. */
  isError?: boolean;
  errorMessage?: string;
  customErrorMessageStyle?: StyleProp<TextStyle>;
  rightMessage?: string;
  customRightMessageStyle?: StyleProp<TextStyle>;
  parentStyle?: StyleProp<ViewStyle>;
  /** Of the whole field. */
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
  /** Draws the title itself, one that floats for example. */
  label?: ReactNode;
  errorIcon?: ImageSource;
  /** Identifiers of the row under the field. */
  automation?: { icon?: string; message: string; rightMessage: string };
  testID?: string;
}

const identifiers = { icon: 'error_Icon', message: 'error_Message', rightMessage: 'right_Message' };

/** Title row, input and error row: the frame of all fields. */
export function FieldFrame({ styles, children, errorIcon, automation = identifiers, ...given }: Props) {
  const id = useId();
  const text = given.isError ? given.errorMessage : undefined;
  useAnnouncement(text);
  return (
    <View style={given.parentStyle} onLayout={given.onLayout} testID={given.testID}>
      {!!given.title && (
        <View style={shapes.row}>
          <View style={shapes.inner}>
            {given.label ?? (
              <Text
                style={[styles.titleStyle, given.customTitleStyle]}
                {...renderAutomationIDs(removeSpace(given.title))}
              >
                {given.title}
              </Text>
            )}
            {!!given.secondaryTitle && (
              <Text
                style={[styles.secondaryTitleStyle, given.customSecondaryTitleStyle]}
                {...renderAutomationIDs(removeSpace(given.secondaryTitle))}
              >
                {given.secondaryTitle}
              </Text>
            )}
          </View>
          {given.titleRightView}
        </View>
      )}
      <FieldFault value={{ id, text }}>{children}</FieldFault>
      {given.isError && (
        <View style={[shapes.row, shapes.errorRow]} accessibilityLiveRegion="polite">
          <View style={shapes.inner}>
            {errorIcon && (
              <Graphic
                source={errorIcon}
                style={styles.titleIconStyle}
                {...renderAutomationIDs(automation.icon)}
              />
            )}
            {!!given.errorMessage && (
              <Text
                id={id}
                style={[styles.errorMessageStyle, shapes.message, given.customErrorMessageStyle]}
                {...renderAutomationIDs(automation.message)}
              >
                {given.errorMessage}
              </Text>
            )}
          </View>
          {!!given.rightMessage && (
            <Text
              style={[styles.rightMessageStyle, given.customRightMessageStyle]}
              {...renderAutomationIDs(automation.rightMessage)}
            >
              {given.rightMessage}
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
