import { StyleSheet, type TextStyle } from 'react-native';
import { fieldBorder, neutral } from '@/base/theme/colors';
import type { LegacyTheme } from '@/base/theme/legacy';
import type { TokenizedTheme } from '@/base/theme/tokenized';
import { inputTextStyle } from './rowStyles';

interface FieldLook {
  height: number;
  focused: string;
  error: string;
  background: string;
  disabledBackground: string;
  placeholder: string;
  title: TextStyle;
  secondaryTitle: TextStyle;
  text: TextStyle;
  message: TextStyle;
  errorIcon: string;
}

/** Creates the styles of a boxed field from the colours and fonts of a theme. */
export const createBoxStyles = (look: FieldLook) =>
  StyleSheet.create({
    titleStyle: { ...look.title, flexShrink: 1, marginBottom: 8 },
    secondaryTitleStyle: { ...look.secondaryTitle, flexShrink: 1, marginBottom: 8 },
    inputContainerStyle: {
      minHeight: look.height,
      flexDirection: 'row',
      alignItems: 'center',
      gap: 8,
      paddingHorizontal: 12,
      borderWidth: 1,
      borderRadius: 8,
      borderColor: fieldBorder,
      backgroundColor: look.background,
    },
    inputFocusContainerStyle: { borderColor: look.focused },
    inputErrorContainerStyle: { borderColor: look.error },
    diableInputContainer: { borderColor: neutral._100, backgroundColor: look.disabledBackground },
    textStyle: { ...look.text, ...inputTextStyle, paddingVertical: 10 },
    placeHolderTextStyle: { color: look.placeholder },
    titleIconStyle: { width: 18, height: 18, tintColor: look.errorIcon },
    errorMessageStyle: look.message,
    rightMessageStyle: { ...look.message, textAlign: 'end' },
  });

/** The boxes of the older forms, which all look the same. */
export const legacyBoxStyles = ({ colors, fonts: { DAVuved }, fontSize }: LegacyTheme) =>
  createBoxStyles({
    height: 50,
    focused: colors.button.primaryColor,
    error: colors.inputText.errorColor,
    background: colors.mainBackground,
    disabledBackground: colors.inputText.disableColor,
    placeholder: colors.inputText.placeHolder,
    title: { ...DAVuved.semiBold, ...fontSize.fontSize16, color: colors.common.textColor },
    secondaryTitle: { ...DAVuved.regular, ...fontSize.fontSize12, color: colors.inputText.titleColor },
    text: { ...DAVuved.regular, ...fontSize.fontSize16, color: colors.common.textColor },
    message: { ...DAVuved.regular, ...fontSize.fontSize12, color: colors.inputText.errorColor },
    errorIcon: colors.inputText.errorColor,
  });

export const tokenizedBoxStyles = ({ border, colors, surface, text, typography }: TokenizedTheme) =>
  createBoxStyles({
    height: 44,
    focused: border.border_information,
    error: border.border_error,
    background: surface.surface_card,
    disabledBackground: surface.surface_card,
    placeholder: colors.neutral_400,
    title: { ...typography.subhead_medium, color: text.text_heading },
    secondaryTitle: { ...typography.footer_medium, color: text.text_body },
    text: { ...typography.subhead_regular, color: text.text_heading },
    message: { ...typography.footer_medium, color: text.caution_action },
    errorIcon: surface.surface_discount,
  });
