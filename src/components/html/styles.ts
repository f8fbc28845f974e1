import { PixelRatio, StyleSheet, type TextStyle } from 'react-native';
import { isRTL } from '@/base/texts/language';
import type { LegacyTheme } from '@/base/theme/legacy';
import type { OrbiskTheme } from '@/base/theme/orbisk';
import type { TokenizedTheme } from '@/base/theme/tokenized';
import { textAlignStart } from '@/platform/layoutDirection';

interface ThemeStyles {
  heading: TextStyle;
  text: TextStyle;
  /** The colour of texts without `isDarkMode`. */
  softColor: string;
  boldFace: string;
  linkColor: string;
  dotColor: string;
}

const createStyles = ({ heading, text, softColor, boldFace, linkColor, dotColor }: ThemeStyles) =>
  StyleSheet.create({
    container: { overflow: 'hidden' },
    overviewHeading: { ...heading, marginTop: 24, marginBottom: 4 },
    firstHeading: { marginTop: 0 },
    text,
    softText: { color: softColor },
    bulletContainer: { flexDirection: 'row', marginTop: 10 },
    bulletStyle: {
      width: 6,
      height: 6,
      // The dot is in the middle of the first line, however large the font is.
      marginTop: 10 * PixelRatio.getFontScale() - 3,
      marginEnd: 8,
      borderRadius: 3,
      backgroundColor: dotColor,
    },
    // Otherwise a number would be written from left to right in Arabic too.
    number: { writingDirection: isRTL() ? 'rtl' : 'ltr' },
    // In browsers a long web address would otherwise make the text wider than the screen.
    bulletPointText: { flex: 1, minWidth: 0 },
    bold: { fontFamily: boldFace },
    italic: { fontStyle: 'italic' },
    underlined: { textDecorationLine: 'underline' },
    struck: { textDecorationLine: 'line-through' },
    link: { color: linkColor, textDecorationLine: 'underline' },
  });

export const StyleWithTokenizedTheme = ({ typography, text, border }: TokenizedTheme) =>
  createStyles({
    heading: { ...typography.subhead_medium, color: text.text_heading },
    text: { ...typography.content_regular, color: text.text_heading },
    softColor: text.text_body,
    boldFace: typography.content_bold.fontFamily,
    linkColor: text.action,
    dotColor: border.border_default,
  });

export const StyleWithOrbiskTheme = ({ typography, colors }: OrbiskTheme) =>
  createStyles({
    heading: { ...typography.subhead_16_semiBold, color: colors.neutralColors._900 },
    text: { ...typography.default_14_regular, color: colors.neutralColors._900 },
    softColor: colors.neutralColors._700,
    boldFace: typography.strong_14_bold.fontFamily,
    linkColor: colors.primaryColors._700,
    dotColor: colors.neutralColors._400,
  });

export const RenderHTMLStyle = ({ fonts, fontSize, colors }: LegacyTheme) => {
  const textAlign = textAlignStart as 'left';
  const { bold, regular } = fonts.DAVuved;
  return createStyles({
    heading: { ...bold, ...fontSize.fontSize15, color: colors.text.nameText, textAlign },
    text: { ...regular, ...fontSize.fontSize14, color: colors.text.contentText, textAlign },
    softColor: colors.text.subText,
    boldFace: bold.fontFamily,
    linkColor: colors.link,
    dotColor: colors.bermudaGrey,
  });
};
