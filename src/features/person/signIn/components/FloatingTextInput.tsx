import { useState, type Ref } from 'react';
import {
  View,
  type ImageStyle,
  type StyleProp,
  type TextInputInstance,
  type TextInputProps,
  type TextStyle,
  type ViewStyle,
} from 'react-native';
import { LoginImages } from '@/base/pictures/loginImages';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme } from '@/base/theme/tokenized';
import { Press } from '@/components/buttons/Press';
import { FieldInput } from '@/components/fields/FieldInput';
import { passwordInputProps } from '@/components/fields/passwordInputProps';
import { Graphic, type ImageSource } from '@/components/images/Graphic';
import { joinLabels } from '@/components/visibility/joinLabels';
import { FloatingBox, useFloatingBoxStyles } from './FloatingBox';

interface Props extends Pick<
  TextInputProps,
  | 'autoCapitalize'
  | 'autoComplete'
  | 'autoCorrect'
  | 'autoFocus'
  | 'inputMode'
  | 'keyboardType'
  | 'maxLength'
  | 'onSubmitEditing'
  | 'returnKeyType'
  | 'submitBehavior'
> {
  ref?: Ref<TextInputInstance>;
  label: string;
  value: string;
  error?: string | null;
  onChangeText: (text: string) => void;
  /** Shown only while the field has the focus. */
  placeholder?: string;
  isRequired?: boolean;
  disabled?: boolean;
  editable?: boolean;
  /** Hides the text, with a button that shows it. */
  secureTextEntry?: boolean;
  rightIcon?: ImageSource;
  onRightIconPress?: () => void;
  onChangeFocus?: (isFocused: boolean) => void;
  style?: StyleProp<ViewStyle>;
  inputStyle?: StyleProp<TextStyle>;
  labelStyle?: StyleProp<TextStyle>;
  iconStyle?: StyleProp<ImageStyle>;
}

/** A text field in a box, whose label moves up when the field has the focus or a value. */
export function FloatingTextInput({ label, value, error, secureTextEntry, ...props }: Props) {
  const { onChangeFocus, placeholder, isRequired, disabled = false, editable = true, ...rest } = props;
  const { rightIcon, onRightIconPress, style, inputStyle, labelStyle, iconStyle, ...input } = rest;
  const t = useText();
  const theme = useTokenizedTheme();
  const styles = useFloatingBoxStyles();
  const [isFocused, setIsFocused] = useState(false);
  const [isHidden, setIsHidden] = useState(secureTextEntry);

  const onFocusCallback = (focused: boolean) => () => {
    onChangeFocus?.(focused);
    setIsFocused(focused);
  };
  const handleRightPress = () => (secureTextEntry ? setIsHidden(!isHidden) : onRightIconPress?.());
  const icon = secureTextEntry ? (isHidden ? LoginImages.eyeClosed : LoginImages.openEye) : rightIcon;

  return (
    <FloatingBox
      label={label}
      isRaised={isFocused || !!value}
      error={error}
      isRequired={isRequired}
      disabled={disabled}
      style={[isFocused && !error && { borderColor: theme.border.border_information }, style]}
      labelStyle={labelStyle}
    >
      <View style={styles.row}>
        <FieldInput
          {...input}
          {...(secureTextEntry && passwordInputProps)}
          value={value}
          editable={editable && !disabled}
          secureTextEntry={isHidden}
          placeholder={isFocused ? placeholder : undefined}
          placeholderTextColor={theme.text.text_placeholder}
          selectionColor={theme.text.text_highlight_primary}
          cursorColor={theme.text.text_highlight_primary}
          onFocus={onFocusCallback(true)}
          onBlur={onFocusCallback(false)}
          accessibilityLabel={label}
          style={[styles.value, inputStyle]}
        />
        {!!icon && (
          <Press
            hitSlop={10}
            pressedOpacity={0.6}
            onPress={handleRightPress}
            accessibilityLabel={joinLabels(
              secureTextEntry && t(isHidden ? 'Field.showPassword' : 'Field.hidePassword'),
              label,
            )}
            style={styles.iconButton}
          >
            <Graphic source={icon} style={[styles.icon, iconStyle]} />
          </Press>
        )}
      </View>
    </FloatingBox>
  );
}
