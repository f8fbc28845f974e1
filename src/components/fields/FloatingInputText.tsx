import { useState } from 'react';
import {
  StyleSheet,
  Text,
  type TextInputInstance,
  View,
  type ImageStyle,
  type StyleProp,
  type TextInputProps,
  type TextStyle,
  type ViewStyle,
} from 'react-native';
import { useText } from '@/base/texts/text';
import { useThemeOr } from '@/base/theme/orbisk';
import { pickStyles, type AnyTheme } from '@/base/theme/pickStyles';
import { SensitiveView } from '@/platform/analytics/sessionRecording';
import { CommonAutomationIds } from '../automation/commonIds';
import { removeSpace } from '../automation/ids';
import { Press } from '../buttons/Press';
import { Graphic, type ImageSource } from '../images/Graphic';
import { joinLabels } from '../visibility/joinLabels';
import { FieldFrame, type FrameProps } from './FieldFrame';
import { FieldInput } from './FieldInput';
import { FieldRow } from './FieldRow';
import { NON_BREAKING_SPACE, FloatingLabel } from './FloatingLabel';
import { legacyLineStyles, orbiskLineStyles } from './lineStyles';
import { passwordInputProps } from './passwordInputProps';
import { getRowStyle } from './rowStyles';

const { ERROR_MESSAGE, RIGHT_MESSAGE } = CommonAutomationIds.FLOATING_INPUT_TEXT;

interface Props
  extends
    FrameProps,
    Pick<
      TextInputProps,
      | 'maxLength'
      | 'keyboardType'
      | 'inputMode'
      | 'returnKeyType'
      | 'secureTextEntry'
      | 'multiline'
      | 'autoFocus'
    > {
  theme?: AnyTheme;
  textValue?: string | null;
  onChangeText?: (text: string) => void;
  /** The same as `onChangeText`. Callers pass one of the two. */
  onChange?: (text: string) => void;
  /** If false, the field shows a value that is selected elsewhere, and `onPress` opens the selection. */
  editable?: boolean;
  disabled?: boolean;
  onSubmitEditing?: () => void;
  onEndEditing?: () => void;
  getInputRef?: (input: TextInputInstance | null) => void;
  customTextInputStyle?: StyleProp<TextStyle>;
  customTextInputContainerStyle?: StyleProp<ViewStyle>;
  /** The user is choosing a new password. */
  isFromPassword?: boolean;
  rightButtonVisible?: boolean;
  rightIcon?: ImageSource;
  rightIconStyle?: StyleProp<ImageStyle>;
  onPress?: () => void;
  /** The icon isn't a separate button: the whole field is one. */
  rightButtonDisable?: boolean;
  isRightTextVisible?: boolean;
  /** The unit of the value. */
  rightText?: string;
  rightTextStyles?: StyleProp<TextStyle>;
  separator?: boolean;
  /**
   * Ignored, since the row under the line has no icon. It exists for callers that share their props with boxed fields.
   */
  errorIcon?: ImageSource;
}

/** An underlined text field. Its title is on the line until there is a text. */
export function FloatingInputText({ theme, editable = true, disabled = false, ...rest }: Props) {
  const t = useText();
  const [isFocused, setIsFocused] = useState(false);
  const styles = pickStyles(useThemeOr(theme), { legacy: legacyLineStyles, orbisk: orbiskLineStyles });
  const { title, isError, secureTextEntry } = rest;
  const textValue = rest.textValue ?? '';
  const isUp = !!textValue || isFocused;
  const opensSelection = !!rest.onPress && (!editable || !!rest.rightButtonDisable);
  // True even while the password is visible.
  const isPassword = secureTextEntry !== undefined || !!rest.isFromPassword;
  const Container = isPassword ? SensitiveView : View;

  const textStyle = [styles.textStyle, rest.customTextInputStyle];
  const icon = (
    <Graphic source={rest.rightIcon} style={[shapes.icon, styles.besideText, rest.rightIconStyle]} />
  );
  const buttonLabel = joinLabels(
    isPassword && t(secureTextEntry ? 'Field.showPassword' : 'Field.hidePassword'),
    title,
  );

  return (
    <FieldFrame
      {...rest}
      errorIcon={undefined}
      styles={styles}
      automation={{ message: ERROR_MESSAGE, rightMessage: RIGHT_MESSAGE }}
      label={
        !!title && (
          <FloatingLabel
            text={title}
            isUp={isUp}
            style={[
              styles.titleStyle,
              rest.customTitleStyle,
              isUp ? styles.withTextAndFocus : styles.withoutTextAndFocus,
            ]}
            testID={removeSpace(title)}
          />
        )
      }
    >
      <FieldRow
        style={[
          getRowStyle(styles, { isFocused, isError, isDisabled: disabled }),
          rest.customTextInputContainerStyle,
        ]}
        onPress={opensSelection ? rest.onPress : undefined}
        disabled={disabled}
        title={title}
        value={textValue}
      >
        <Container style={shapes.holder}>
          {opensSelection ? (
            <Text style={textStyle}>{textValue || NON_BREAKING_SPACE}</Text>
          ) : (
            <FieldInput
              ref={rest.getInputRef}
              value={textValue}
              onChangeText={text => {
                rest.onChangeText?.(text);
                rest.onChange?.(text);
              }}
              editable={editable && !disabled}
              maxLength={rest.maxLength}
              keyboardType={rest.keyboardType}
              inputMode={rest.inputMode}
              returnKeyType={rest.returnKeyType}
              secureTextEntry={secureTextEntry}
              autoComplete={
                isPassword ? (rest.isFromPassword ? 'new-password' : 'current-password') : undefined
              }
              {...(isPassword && passwordInputProps)}
              multiline={rest.multiline}
              autoFocus={rest.autoFocus}
              onSubmitEditing={rest.onSubmitEditing}
              onEndEditing={rest.onEndEditing}
              onFocus={() => setIsFocused(true)}
              onBlur={() => setIsFocused(false)}
              accessibilityLabel={title}
              style={textStyle}
            />
          )}
        </Container>
        {rest.separator && <View style={styles.separatorStyle} />}
        {rest.isRightTextVisible && (
          <Text style={[styles.rightTextStyle, rest.rightTextStyles]}>{rest.rightText}</Text>
        )}
        {rest.rightButtonVisible &&
          !!rest.rightIcon &&
          (opensSelection ? (
            icon
          ) : (
            <Press onPress={rest.onPress} accessibilityLabel={buttonLabel}>
              {icon}
            </Press>
          ))}
      </FieldRow>
    </FieldFrame>
  );
}

const shapes = StyleSheet.create({
  holder: { flex: 1, flexDirection: 'row' },
  icon: { width: 20, height: 20 },
});
