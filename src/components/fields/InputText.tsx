import { useState, type ReactNode } from 'react';
import {
  StyleSheet,
  Text,
  type TextInputInstance,
  type ImageStyle,
  type StyleProp,
  type TextInputProps,
  type TextStyle,
  type ViewStyle,
} from 'react-native';
import { CommonImages } from '@/base/pictures/commonImages';
import { legacyTheme } from '@/base/theme/legacy';
import type { OrbiskTheme } from '@/base/theme/orbisk';
import { pickStyles, type AnyTheme } from '@/base/theme/pickStyles';
import { useTokenizedTheme } from '@/base/theme/tokenized';
import { Press } from '../buttons/Press';
import { Graphic, type ImageSource } from '../images/Graphic';
import { createBoxStyles, legacyBoxStyles, tokenizedBoxStyles } from './boxStyles';
import { FieldFrame, type FrameProps } from './FieldFrame';
import { FieldInput } from './FieldInput';
import { FieldRow } from './FieldRow';
import { getRowStyle } from './rowStyles';

interface Props extends FrameProps {
  theme?: AnyTheme;
  /** Uses the older style of a `SelectField`, for inputs beside one. */
  isLikeSelectField?: boolean;
  /** Shown instead of the title. */
  label?: ReactNode;
  textValue?: string;
  onChangeText?: (text: string) => void;
  placeholder?: string;
  /** Applies while the field is empty. */
  customPlaceholderStyle?: StyleProp<TextStyle>;
  /**
   * If false, the field shows a value that is selected elsewhere: with a right button, a press on the whole box opens
   * the selection.
   */
  editable?: boolean;
  maxLength?: number;
  keyboardType?: TextInputProps['keyboardType'];
  onBlur?: () => void;
  getInputRef?: (input: TextInputInstance | null) => void;
  customTextInputStyle?: StyleProp<TextStyle>;
  customTextInputContainerStyle?: StyleProp<ViewStyle>;
  leftIcon?: ImageSource;
  leftButtonVisible?: boolean;
  leftIconStyle?: StyleProp<ImageStyle>;
  rightIcon?: ImageSource;
  rightButtonVisible?: boolean;
  onPress?: () => void;
  errorIcon?: ImageSource;
  /** All other props of the platform's input. */
  inputProps?: TextInputProps;
}

/** A text field with a box. */
export function InputText({ theme, editable = true, errorIcon = CommonImages.IC_INFO, ...rest }: Props) {
  const [isFocused, setIsFocused] = useState(false);
  const tokens = useTokenizedTheme();
  const styles = pickStyles(theme ?? (rest.isLikeSelectField ? legacyTheme : tokens), {
    legacy: legacyBoxStyles,
    orbisk: styleWithOrbiskTheme,
    tokenized: tokenizedBoxStyles,
  });
  const { textValue = '', title, isError } = rest;
  const rightIcon = rest.rightButtonVisible && rest.rightIcon;
  const opensSelection = !editable && !!rightIcon;
  const isDisabled = !editable && !opensSelection;
  const { color: placeholderColor } = StyleSheet.flatten([
    styles.placeHolderTextStyle,
    rest.customPlaceholderStyle,
  ])!;
  const textStyle = [styles.textStyle, !textValue && rest.customPlaceholderStyle, rest.customTextInputStyle];

  return (
    <FieldFrame {...rest} styles={styles} errorIcon={rest.errorMessage ? errorIcon : undefined}>
      <FieldRow
        style={[
          getRowStyle(styles, { isFocused, isError, isDisabled }),
          isDisabled && !isError && shapes.noBorder,
          rest.customTextInputContainerStyle,
        ]}
        onPress={opensSelection ? () => rest.onPress?.() : undefined}
        title={title ?? rest.placeholder}
        value={textValue}
      >
        {rest.leftButtonVisible && rest.leftIcon && (
          <Graphic source={rest.leftIcon} style={[shapes.icon, rest.leftIconStyle]} />
        )}
        {opensSelection ? (
          <Text style={[textStyle, !textValue && { color: placeholderColor }]}>
            {textValue || rest.placeholder}
          </Text>
        ) : (
          <FieldInput
            ref={rest.getInputRef}
            value={textValue}
            onChangeText={rest.onChangeText}
            placeholder={rest.placeholder}
            placeholderTextColor={placeholderColor}
            editable={editable}
            maxLength={rest.maxLength}
            keyboardType={rest.keyboardType}
            onFocus={() => setIsFocused(true)}
            onBlur={() => {
              setIsFocused(false);
              rest.onBlur?.();
            }}
            accessibilityLabel={title ?? rest.placeholder}
            style={[textStyle, rest.inputProps?.multiline && shapes.longText]}
            {...rest.inputProps}
          />
        )}
        {rightIcon &&
          (opensSelection ? (
            <Graphic source={rightIcon} style={shapes.icon} />
          ) : (
            <Press onPress={rest.onPress} accessibilityLabel={title ?? rest.placeholder}>
              <Graphic source={rightIcon} style={shapes.icon} />
            </Press>
          ))}
      </FieldRow>
    </FieldFrame>
  );
}

const shapes = StyleSheet.create({
  // Fills a high box, so that a press anywhere reaches the text.
  longText: { alignSelf: 'stretch', textAlignVertical: 'top' },
  icon: { width: 20, height: 20 },
  noBorder: { borderColor: 'transparent' },
});

const styleWithOrbiskTheme = ({ colors, typography }: OrbiskTheme) =>
  createBoxStyles({
    height: 44,
    focused: colors.primaryColors._700,
    error: colors.secondaryFirstColors._700,
    background: colors.neutralColors.white,
    disabledBackground: colors.neutralColors.white,
    placeholder: colors.neutralColors._400,
    title: { ...typography.subhead_16_medium, color: colors.neutralColors._900 },
    secondaryTitle: { ...typography.default_12_medium, color: colors.neutralColors._400 },
    text: { ...typography.subhead_16_regular, color: colors.neutralColors._900 },
    message: { ...typography.default_12_medium, color: colors.secondaryFirstColors._700 },
    errorIcon: colors.secondaryFirstColors._700,
  });
