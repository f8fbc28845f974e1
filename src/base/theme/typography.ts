import { isRTL } from '@/base/texts/language';
import { textAlignStart } from '@/platform/layoutDirection';

/** The names of the fonts after they are loaded. */
export const mulish = {
  regular: 'Mulish',
  light: 'Mulish-Light',
  medium: 'Mulish-Medium',
  semiBold: 'Mulish-SemiBold',
  bold: 'Mulish-Bold',
  italic: 'Mulish-Italic',
  boldItalic: 'Mulish-BoldItalic',
} as const;

export const kufi = {
  regular: 'NotoKufiArabic-Regular',
  medium: 'NotoKufiArabic-Medium',
  semiBold: 'NotoKufiArabic-SemiBold',
  bold: 'NotoKufiArabic-Bold',
} as const;

export type FontFace = (typeof mulish)[keyof typeof mulish] | (typeof kufi)[keyof typeof kufi];

/** Creates a text style: font, font size and line height. */
export const createTextStyle = (fontFamily: FontFace, fontSize: number, lineHeight: number) => ({
  fontFamily,
  fontSize,
  lineHeight,
  textAlign: textAlignStart as 'left' | 'start',
});

/** The text styles of the tokenized theme, in Latin letters. */
export const Typography = {
  large_title_bold: createTextStyle(mulish.bold, 24, 28),
  title_bold: createTextStyle(mulish.bold, 20, 24),
  title_medium: createTextStyle(mulish.medium, 20, 24),
  headline_bold: createTextStyle(mulish.bold, 18, 24),
  headline_medium: createTextStyle(mulish.medium, 18, 24),
  headline_regular: createTextStyle(mulish.regular, 18, 24),
  subhead_bold: createTextStyle(mulish.bold, 16, 20),
  subhead_medium: createTextStyle(mulish.medium, 16, 20),
  subhead_regular: createTextStyle(mulish.regular, 16, 20),
  content_bold: createTextStyle(mulish.bold, 14, 20),
  content_semibold: createTextStyle(mulish.semiBold, 14, 20),
  content_regular: createTextStyle(mulish.regular, 14, 20),
  footer_bold: createTextStyle(mulish.bold, 12, 16),
  footer_medium: createTextStyle(mulish.medium, 12, 16),
  caption_bold: createTextStyle(mulish.bold, 11, 16),
  caption_medium: createTextStyle(mulish.medium, 11, 16),
  small_bold: createTextStyle(mulish.bold, 11, 12),
};

/** Arabic text is two points smaller than Latin text, and its lines are higher. `small_bold` keeps its size. */
export const ArabicTypography: typeof Typography = {
  large_title_bold: createTextStyle(kufi.bold, 22, 32),
  title_bold: createTextStyle(kufi.bold, 18, 28),
  title_medium: createTextStyle(kufi.medium, 18, 28),
  headline_bold: createTextStyle(kufi.bold, 16, 26),
  headline_medium: createTextStyle(kufi.medium, 16, 26),
  headline_regular: createTextStyle(kufi.regular, 16, 26),
  subhead_bold: createTextStyle(kufi.bold, 14, 24),
  subhead_medium: createTextStyle(kufi.medium, 14, 24),
  subhead_regular: createTextStyle(kufi.regular, 14, 24),
  content_bold: createTextStyle(kufi.bold, 12, 24),
  content_semibold: createTextStyle(kufi.semiBold, 12, 24),
  content_regular: createTextStyle(kufi.regular, 12, 24),
  footer_bold: createTextStyle(kufi.bold, 10, 20),
  footer_medium: createTextStyle(kufi.medium, 10, 20),
  caption_bold: createTextStyle(kufi.bold, 9, 19),
  caption_medium: createTextStyle(kufi.medium, 9, 19),
  small_bold: createTextStyle(kufi.bold, 11, 21),
};

/** The text styles of the Orbisk theme. Each name consists of role, size and weight. */
export const OrbiskTypography = {
  large_title_28_bold: createTextStyle(mulish.bold, 28, 34),
  title_1_24_bold: createTextStyle(mulish.bold, 24, 38),
  title_1_24_regular: createTextStyle(mulish.regular, 24, 38),
  title_2_20_bold: createTextStyle(mulish.bold, 20, 24),
  title_2_20_medium: createTextStyle(mulish.medium, 20, 24),
  title_2_20_semiBold: createTextStyle(mulish.semiBold, 20, 24),
  heading_1_18_bold: createTextStyle(mulish.bold, 18, 24),
  heading_2_18_medium: createTextStyle(mulish.medium, 18, 24),
  heading_2_18_regular: createTextStyle(mulish.regular, 18, 24),
  subhead_18_bold: createTextStyle(mulish.bold, 18, 24),
  subhead_16_bold: createTextStyle(mulish.bold, 16, 20),
  subhead_16_semiBold: createTextStyle(mulish.semiBold, 16, 20),
  subhead_16_medium: createTextStyle(mulish.medium, 16, 20),
  subhead_16_regular: createTextStyle(mulish.regular, 16, 20),
  strong_14_bold: createTextStyle(mulish.bold, 14, 20),
  subtle_14_semiBold: createTextStyle(mulish.semiBold, 14, 20),
  default_14_regular: createTextStyle(mulish.regular, 14, 20),
  default_12_regular: createTextStyle(mulish.regular, 12, 16),
  strong_12_bold: createTextStyle(mulish.bold, 12, 16),
  subtle_12_semiBold: createTextStyle(mulish.semiBold, 12, 16),
  default_12_medium: createTextStyle(mulish.medium, 12, 16),
  subtle_11_bold: createTextStyle(mulish.bold, 11, 16),
  default_11_medium: createTextStyle(mulish.medium, 11, 16),
  subtle_10_bold: createTextStyle(mulish.bold, 10, 12),
  subtle_10_bold_Italic: createTextStyle(mulish.boldItalic, 10, 12),
  default_10_medium: createTextStyle(mulish.medium, 10, 12),
};

const { regular, medium, semiBold, bold } = kufi;
const arabicFaces: Record<string, FontFace> = {
  [mulish.light]: regular,
  [mulish.regular]: regular,
  [mulish.italic]: regular,
  [mulish.medium]: medium,
  [mulish.semiBold]: semiBold,
  [mulish.bold]: bold,
  [mulish.boldItalic]: bold,
};

interface TextStyle {
  fontFamily?: FontFace;
  fontSize?: number;
  lineHeight?: number;
}

/** Converts a text style to Arabic in the same way as above, but small text keeps its size. */
const toArabicStyle = ({ fontFamily, fontSize, lineHeight, ...rest }: TextStyle): TextStyle => ({
  ...rest,
  ...(fontFamily && { fontFamily: arabicFaces[fontFamily] }),
  ...(fontSize && { fontSize: Math.max(fontSize - 2, Math.min(fontSize, 11)) }),
  ...(lineHeight && { lineHeight: lineHeight + 4 }),
});

/**
 * Returns a function that gives the text styles for the current language. Latin fonts have no Arabic letters, and
 * phones never show their replacements in bold. The language is known before any style is created, and a change of
 * language restarts the app.
 */
export function createLocalizedStyles<Styles extends Record<string, TextStyle>>(latin: Styles) {
  const entries = Object.entries(latin).map(([name, style]) => [name, toArabicStyle(style)]);
  const arabicStyles = Object.fromEntries(entries) as Styles;
  return () => (isRTL() ? arabicStyles : latin);
}
