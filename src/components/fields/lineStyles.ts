import { StyleSheet, type TextStyle } from 'react-native';
import type { LegacyTheme } from '@/base/theme/legacy';
import type { OrbiskTheme } from '@/base/theme/orbisk';
import { fieldEdge, neutral } from '@/base/theme/ramps';
import { typed } from './rowStyles';

interface Look {
  labelUp: TextStyle;
  labelDown: TextStyle;
  text: TextStyle;
  error: TextStyle;
  focused: string;
}

/**
 * The row of a field begins this far under its label, so that there is enough to touch. What stands in the row
 * keeps clear of it.
 */
const UNDER_LABEL = 8;

/** The shapes of all underlined fields; a theme gives them colours and letters. */
const underlined = (look: Look) =>
  StyleSheet.create({
    titleStyle: look.labelUp,
    withTextAndFocus: look.labelUp,
    withoutTextAndFocus: look.labelDown,
    secondaryTitleStyle: look.labelUp,
    inputContainerStyle: {
      minHeight: 44,
      marginTop: -UNDER_LABEL,
      flexDirection: 'row',
      alignItems: 'center',
      gap: 8,
      borderBottomWidth: 1,
      borderBottomColor: fieldEdge,
    },
    inputFocusContainerStyle: { borderBottomColor: look.focused },
    inputErrorContainerStyle: { borderBottomColor: look.error.color },
    diableInputContainer: { borderBottomColor: 'transparent' },
    textStyle: {
      ...look.text,
      ...typed,
      paddingTop: UNDER_LABEL + 8,
      paddingBottom: 8,
      paddingHorizontal: 0,
    },
    besideText: { marginTop: UNDER_LABEL },
    rightTextStyle: { ...look.text, color: look.labelDown.color, marginTop: UNDER_LABEL },
    separatorStyle: { width: 1, height: 20, backgroundColor: neutral._100, marginTop: UNDER_LABEL },
    errorMessageStyle: look.error,
    rightMessageStyle: { ...look.error, textAlign: 'end' },
    titleIconStyle: { width: 18, height: 18, tintColor: look.error.color },
  });

export const orbiskLine = ({ colors, typography }: OrbiskTheme) =>
  underlined({
    labelUp: { ...typography.subtle_12_semiBold, color: colors.neutralColors._400 },
    labelDown: { ...typography.subhead_16_regular, color: colors.neutralColors._400 },
    text: { ...typography.subhead_16_semiBold, color: colors.neutralColors._900 },
    error: { ...typography.subtle_14_semiBold, color: colors.secondaryFirstColors._700 },
    focused: colors.primaryColors._700,
  });

export const legacyLine = ({ colors, fonts: { DAVuved }, fontSize }: LegacyTheme) =>
  underlined({
    labelUp: { ...DAVuved.semiBold, ...fontSize.fontSize12, color: colors.lightGrayshade },
    labelDown: { ...DAVuved.semiBold, ...fontSize.fontSize16, color: colors.text.textGreyColor },
    text: { ...DAVuved.semiBold, ...fontSize.fontSize16, color: colors.tangaroa },
    error: { ...DAVuved.medium, ...fontSize.fontSize14, color: colors.inputText.errorColor },
    focused: colors.button.primaryColor,
  });
