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
import { SensitiveView } from '@/platform/analytics/sessionRecording';
import { useText } from '@/base/texts/text';
import { useThemeOr } from '@/base/theme/orbisk';
import { pickStyles, type AnyTheme } from '@/base/theme/pickStyles';
import { CommonAutomationIds } from '../automation/commonIds';
import { removeSpace } from '../automation/ids';
import { Press } from '../buttons/Press';
import { Graphic, type ImageSource } from '../images/Graphic';
import { joinLabels } from '../visibility/joinLabels';
import { FieldFrame, type FrameProps } from './FieldFrame';
import { FieldInput } from './FieldInput';
import { FieldRow } from './FieldRow';
import { EMPTY, FloatingLabel } from './FloatingLabel';
import { legacyLine, orbiskLine } from './lineStyles';
import { passwordTyping } from './passwordTyping';
import { rowIn } from './rowStyles';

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
  /** Gets the text too; callers give one of the two. */
  onChange?: (text: string) => void;
  /** A field that isn't shows a choice made elsewhere, which `onPress` opens. */
  editable?: boolean;
  disabled?: boolean;
  onSubmitEditing?: () => void;
  onEndEditing?: () => void;
  getInputRef?: (input: TextInputInstance | null) => void;
  customTextInputStyle?: StyleProp<TextStyle>;
  customTextInputContainerStyle?: StyleProp<ViewStyle>;
  /** A password that is being made up. */
  isFromPassword?: boolean;
  rightButtonVisible?: boolean;
  rightIcon?: ImageSource;
  rightIconStyle?: StyleProp<ImageStyle>;
  onPress?: () => void;
  /** The icon is no button of its own: the whole field is. */
  rightButtonDisable?: boolean;
  isRightTextVisible?: boolean;
  /** The unit of the value. */
  rightText?: string;
  rightTextStyles?: StyleProp<TextStyle>;
  separator?: boolean;
  /** Accepted for callers that share their properties with boxed fields; the row under the line has no icon. */
  errorIcon?: ImageSource;
}

/** An underlined text whose title stands on the line until there is something to read there. */
export function FloatingInputText({ theme, editable = true, disabled = false, ...given }: Props) {
  const t = useText();
  const [isFocused, setIsFocused] = useState(false);
  const styles = pickStyles(useThemeOr(theme), { legacy: legacyLine, orbisk: orbiskLine });
  const { title, isError, secureTextEntry } = given;
  const textValue = given.textValue ?? '';
  const isUp = !!textValue || isFocused;
  const isChooser = !!given.onPress && (!editable || !!given.rightButtonDisable);
  // Also while it is shown.
  const isPassword = secureTextEntry !== undefined || !!given.isFromPassword;
  const Holder = isPassword ? SensitiveView : View;

  const textStyle = [styles.textStyle, given.customTextInputStyle];
  const icon = (
    <Graphic source={given.rightIcon} style={[shapes.icon, styles.besideText, given.rightIconStyle]} />
  );
  const buttonLabel = joinLabels(
    isPassword && t(secureTextEntry ? 'Field.showPassword' : 'Field.hidePassword'),
    title,
  );

  return (
    <FieldFrame
      {...given}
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
              given.customTitleStyle,
              isUp ? styles.withTextAndFocus : styles.withoutTextAndFocus,
            ]}
            testID={removeSpace(title)}
          />
        )
      }
    >
      <FieldRow
        style={[
          rowIn(styles, { isFocused, isError, isDisabled: disabled }),
          given.customTextInputContainerStyle,
        ]}
        onPress={isChooser ? given.onPress : undefined}
        disabled={disabled}
        title={title}
        value={textValue}
      >
        <Holder style={shapes.holder}>
          {isChooser ? (
            <Text style={textStyle}>{textValue || EMPTY}</Text>
          ) : (
            <FieldInput
              ref={given.getInputRef}
              value={textValue}
              onChangeText={text => {
                given.onChangeText?.(text);
                given.onChange?.(text);
              }}
              editable={editable && !disabled}
              maxLength={given.maxLength}
              keyboardType={given.keyboardType}
              inputMode={given.inputMode}
              returnKeyType={given.returnKeyType}
              secureTextEntry={secureTextEntry}
              autoComplete={
                isPassword ? (given.isFromPassword ? 'new-password' : 'current-password') : undefined
              }
              {...(isPassword && passwordTyping)}
              multiline={given.multiline}
              autoFocus={given.autoFocus}
              onSubmitEditing={given.onSubmitEditing}
              onEndEditing={given.onEndEditing}
              onFocus={() => setIsFocused(true)}
              onBlur={() => setIsFocused(false)}
              accessibilityLabel={title}
              style={textStyle}
            />
          )}
        </Holder>
        {given.separator && <View style={styles.separatorStyle} />}
        {given.isRightTextVisible && (
          <Text style={[styles.rightTextStyle, given.rightTextStyles]}>{given.rightText}</Text>
        )}
        {given.rightButtonVisible &&
          !!given.rightIcon &&
          (isChooser ? (
            icon
          ) : (
            <Press onPress={given.onPress} accessibilityLabel={buttonLabel}>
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
