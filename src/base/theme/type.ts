import { isRTL } from '@/base/texts/language';
import { textStart } from '@/platform/layoutDirection';

/** The names under which the font files are loaded. */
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

/** One entry of a type scale: font face, font size and line height. */
export const face = (fontFamily: FontFace, fontSize: number, lineHeight: number) => ({
  fontFamily,
  fontSize,
  lineHeight,
  textAlign: textStart as 'left' | 'start',
});

/** The Latin scale of the tokenized theme. */
export const Typography = {
  large_title_bold: face(mulish.bold, 24, 28),
  title_bold: face(mulish.bold, 20, 24),
  title_medium: face(mulish.medium, 20, 24),
  headline_bold: face(mulish.bold, 18, 24),
  headline_medium: face(mulish.medium, 18, 24),
  headline_regular: face(mulish.regular, 18, 24),
  subhead_bold: face(mulish.bold, 16, 20),
  subhead_medium: face(mulish.medium, 16, 20),
  subhead_regular: face(mulish.regular, 16, 20),
  content_bold: face(mulish.bold, 14, 20),
  content_semibold: face(mulish.semiBold, 14, 20),
  content_regular: face(mulish.regular, 14, 20),
  footer_bold: face(mulish.bold, 12, 16),
  footer_medium: face(mulish.medium, 12, 16),
  caption_bold: face(mulish.bold, 11, 16),
  caption_medium: face(mulish.medium, 11, 16),
  small_bold: face(mulish.bold, 11, 12),
};

/** Arabic letters stand two points smaller on taller lines; `small_bold` keeps its size. */
export const ArabicTypography: typeof Typography = {
  large_title_bold: face(kufi.bold, 22, 32),
  title_bold: face(kufi.bold, 18, 28),
  title_medium: face(kufi.medium, 18, 28),
  headline_bold: face(kufi.bold, 16, 26),
  headline_medium: face(kufi.medium, 16, 26),
  headline_regular: face(kufi.regular, 16, 26),
  subhead_bold: face(kufi.bold, 14, 24),
  subhead_medium: face(kufi.medium, 14, 24),
  subhead_regular: face(kufi.regular, 14, 24),
  content_bold: face(kufi.bold, 12, 24),
  content_semibold: face(kufi.semiBold, 12, 24),
  content_regular: face(kufi.regular, 12, 24),
  footer_bold: face(kufi.bold, 10, 20),
  footer_medium: face(kufi.medium, 10, 20),
  caption_bold: face(kufi.bold, 9, 19),
  caption_medium: face(kufi.medium, 9, 19),
  small_bold: face(kufi.bold, 11, 21),
};

/** The scale of the Orbisk theme; a name gives role, size and weight. */
export const OrbiskTypography = {
  large_title_28_bold: face(mulish.bold, 28, 34),
  title_1_24_bold: face(mulish.bold, 24, 38),
  title_1_24_regular: face(mulish.regular, 24, 38),
  title_2_20_bold: face(mulish.bold, 20, 24),
  title_2_20_medium: face(mulish.medium, 20, 24),
  title_2_20_semiBold: face(mulish.semiBold, 20, 24),
  heading_1_18_bold: face(mulish.bold, 18, 24),
  heading_2_18_medium: face(mulish.medium, 18, 24),
  heading_2_18_regular: face(mulish.regular, 18, 24),
  subhead_18_bold: face(mulish.bold, 18, 24),
  subhead_16_bold: face(mulish.bold, 16, 20),
  subhead_16_semiBold: face(mulish.semiBold, 16, 20),
  subhead_16_medium: face(mulish.medium, 16, 20),
  subhead_16_regular: face(mulish.regular, 16, 20),
  strong_14_bold: face(mulish.bold, 14, 20),
  subtle_14_semiBold: face(mulish.semiBold, 14, 20),
  default_14_regular: face(mulish.regular, 14, 20),
  default_12_regular: face(mulish.regular, 12, 16),
  strong_12_bold: face(mulish.bold, 12, 16),
  subtle_12_semiBold: face(mulish.semiBold, 12, 16),
  default_12_medium: face(mulish.medium, 12, 16),
  subtle_11_bold: face(mulish.bold, 11, 16),
  default_11_medium: face(mulish.medium, 11, 16),
  subtle_10_bold: face(mulish.bold, 10, 12),
  subtle_10_bold_Italic: face(mulish.boldItalic, 10, 12),
  default_10_medium: face(mulish.medium, 10, 12),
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

interface Letters {
  fontFamily?: FontFace;
  fontSize?: number;
  lineHeight?: number;
}

/** As in the Arabic scale above, but what is small already stays as it is. */
const arabic = ({ fontFamily, fontSize, lineHeight, ...rest }: Letters): Letters => ({
  ...rest,
  ...(fontFamily && { fontFamily: arabicFaces[fontFamily] }),
  ...(fontSize && { fontSize: Math.max(fontSize - 2, Math.min(fontSize, 11)) }),
  ...(lineHeight && { lineHeight: lineHeight + 4 }),
});

/**
 * A scale that a theme has for both languages, in the letters of the one in use. Latin fonts have no Arabic ones,
 * and those that a phone puts in their place are never bold. The language stands before any style is made, and another
 * one starts the application afresh.
 */
export function inBothLanguages<Scale extends Record<string, Letters>>(latin: Scale) {
  const entries = Object.entries(latin).map(([name, letters]) => [name, arabic(letters)]);
  const arabicScale = Object.fromEntries(entries) as Scale;
  return () => (isRTL() ? arabicScale : latin);
}
