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
import { boxed, legacyBox, tokenizedBox } from './boxStyles';
import { FieldFrame, type FrameProps } from './FieldFrame';
import { FieldInput } from './FieldInput';
import { FieldRow } from './FieldRow';
import { rowIn } from './rowStyles';

interface Props extends FrameProps {
  theme?: AnyTheme;
  /** Has the older look of a `SelectField`, to stand beside one. */
  isLikeSelectField?: boolean;
  /** Stands in the title's place. */
  label?: ReactNode;
  textValue?: string;
  onChangeText?: (text: string) => void;
  placeholder?: string;
  /** Holds while the field is empty. */
  customPlaceholderStyle?: StyleProp<TextStyle>;
  /** A field that isn't shows a choice made elsewhere: with a right button the whole box opens it. */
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
  /** Whatever else the platform's input can do. */
  inputProps?: TextInputProps;
}

/** A single text in a box. */
export function InputText({ theme, editable = true, errorIcon = CommonImages.IC_INFO, ...given }: Props) {
  const [isFocused, setIsFocused] = useState(false);
  const tokens = useTokenizedTheme();
  const styles = pickStyles(theme ?? (given.isLikeSelectField ? legacyTheme : tokens), {
    legacy: legacyBox,
    orbisk: styleWithOrbiskTheme,
    tokenized: tokenizedBox,
  });
  const { textValue = '', title, isError } = given;
  const rightIcon = given.rightButtonVisible && given.rightIcon;
  const isChooser = !editable && !!rightIcon;
  const isDisabled = !editable && !isChooser;
  const { color: placeholderColor } = StyleSheet.flatten([
    styles.placeHolderTextStyle,
    given.customPlaceholderStyle,
  ])!;
  const textStyle = [
    styles.textStyle,
    !textValue && given.customPlaceholderStyle,
    given.customTextInputStyle,
  ];

  return (
    <FieldFrame {...given} styles={styles} errorIcon={given.errorMessage ? errorIcon : undefined}>
      <FieldRow
        style={[
          rowIn(styles, { isFocused, isError, isDisabled }),
          isDisabled && !isError && shapes.noBorder,
          given.customTextInputContainerStyle,
        ]}
        onPress={isChooser ? () => given.onPress?.() : undefined}
        title={title ?? given.placeholder}
        value={textValue}
      >
        {given.leftButtonVisible && given.leftIcon && (
          <Graphic source={given.leftIcon} style={[shapes.icon, given.leftIconStyle]} />
        )}
        {isChooser ? (
          <Text style={[textStyle, !textValue && { color: placeholderColor }]}>
            {textValue || given.placeholder}
          </Text>
        ) : (
          <FieldInput
            ref={given.getInputRef}
            value={textValue}
            onChangeText={given.onChangeText}
            placeholder={given.placeholder}
            placeholderTextColor={placeholderColor}
            editable={editable}
            maxLength={given.maxLength}
            keyboardType={given.keyboardType}
            onFocus={() => setIsFocused(true)}
            onBlur={() => {
              setIsFocused(false);
              given.onBlur?.();
            }}
            accessibilityLabel={title ?? given.placeholder}
            style={textStyle}
            {...given.inputProps}
          />
        )}
        {rightIcon &&
          (isChooser ? (
            <Graphic source={rightIcon} style={shapes.icon} />
          ) : (
            <Press onPress={given.onPress} accessibilityLabel={title ?? given.placeholder}>
              <Graphic source={rightIcon} style={shapes.icon} />
            </Press>
          ))}
      </FieldRow>
    </FieldFrame>
  );
}

const shapes = StyleSheet.create({
  icon: { width: 20, height: 20 },
  noBorder: { borderColor: 'transparent' },
});

const styleWithOrbiskTheme = ({ colors, typography }: OrbiskTheme) =>
  boxed({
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
