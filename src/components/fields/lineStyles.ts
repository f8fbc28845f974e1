import { StyleSheet, type TextStyle } from 'react-native';
import { fieldBorder, neutral } from '@/base/theme/colors';
import type { LegacyTheme } from '@/base/theme/legacy';
import type { OrbiskTheme } from '@/base/theme/orbisk';
import { inputTextStyle } from './rowStyles';

interface FieldLook {
  labelUp: TextStyle;
  labelDown: TextStyle;
  text: TextStyle;
  error: TextStyle;
  focused: string;
}

/**
 * The row of a field overlaps its label by this much, so that the touch area is large enough. The contents of the row
 * start below the label.
 */
const LABEL_OVERLAP = 8;

/** Creates the styles of an underlined field from the colours and fonts of a theme. */
const createLineStyles = (look: FieldLook) =>
  StyleSheet.create({
    titleStyle: look.labelUp,
    withTextAndFocus: look.labelUp,
    withoutTextAndFocus: look.labelDown,
    secondaryTitleStyle: look.labelUp,
    inputContainerStyle: {
      minHeight: 44,
      marginTop: -LABEL_OVERLAP,
      flexDirection: 'row',
      alignItems: 'center',
      gap: 8,
      borderBottomWidth: 1,
      borderBottomColor: fieldBorder,
    },
    inputFocusContainerStyle: { borderBottomColor: look.focused },
    inputErrorContainerStyle: { borderBottomColor: look.error.color },
    diableInputContainer: { borderBottomColor: 'transparent' },
    textStyle: {
      ...look.text,
      ...inputTextStyle,
      paddingTop: LABEL_OVERLAP + 8,
      paddingBottom: 8,
      paddingHorizontal: 0,
    },
    besideText: { marginTop: LABEL_OVERLAP },
    rightTextStyle: { ...look.text, color: look.labelDown.color, marginTop: LABEL_OVERLAP },
    separatorStyle: { width: 1, height: 20, backgroundColor: neutral._100, marginTop: LABEL_OVERLAP },
    errorMessageStyle: look.error,
    rightMessageStyle: { ...look.error, textAlign: 'end' },
    titleIconStyle: { width: 18, height: 18, tintColor: look.error.color },
  });

export const orbiskLineStyles = ({ colors, typography }: OrbiskTheme) =>
  createLineStyles({
    labelUp: { ...typography.subtle_12_semiBold, color: colors.neutralColors._400 },
    labelDown: { ...typography.subhead_16_regular, color: colors.neutralColors._400 },
    text: { ...typography.subhead_16_semiBold, color: colors.neutralColors._900 },
    error: { ...typography.subtle_14_semiBold, color: colors.secondaryFirstColors._700 },
    focused: colors.primaryColors._700,
  });

export const legacyLineStyles = ({ colors, fonts: { DAVuved }, fontSize }: LegacyTheme) =>
  createLineStyles({
    labelUp: { ...DAVuved.semiBold, ...fontSize.fontSize12, color: colors.lightGrayshade },
    labelDown: { ...DAVuved.semiBold, ...fontSize.fontSize16, color: colors.text.textGreyColor },
    text: { ...DAVuved.semiBold, ...fontSize.fontSize16, color: colors.tangaroa },
    error: { ...DAVuved.medium, ...fontSize.fontSize14, color: colors.inputText.errorColor },
    focused: colors.button.primaryColor,
  });
