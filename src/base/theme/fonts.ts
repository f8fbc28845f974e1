/*
 * Chooses the fonts to load for a language. Each table maps the family names from `mulish` or
 * `kufi`, which styles use as `fontFamily`, to the font modules, and `loadFonts` hands exactly one
 * table to the platform's loader. Any language other than Arabic gets the Latin table.
 */
import { Mulish_300Light } from '@expo-google-fonts/mulish/300Light';
import { Mulish_400Regular } from '@expo-google-fonts/mulish/400Regular';
import { Mulish_400Regular_Italic } from '@expo-google-fonts/mulish/400Regular_Italic';
import { Mulish_500Medium } from '@expo-google-fonts/mulish/500Medium';
import { Mulish_600SemiBold } from '@expo-google-fonts/mulish/600SemiBold';
import { Mulish_700Bold } from '@expo-google-fonts/mulish/700Bold';
import { Mulish_700Bold_Italic } from '@expo-google-fonts/mulish/700Bold_Italic';
import { NotoKufiArabic_400Regular } from '@expo-google-fonts/noto-kufi-arabic/400Regular';
import { NotoKufiArabic_500Medium } from '@expo-google-fonts/noto-kufi-arabic/500Medium';
import { NotoKufiArabic_600SemiBold } from '@expo-google-fonts/noto-kufi-arabic/600SemiBold';
import { NotoKufiArabic_700Bold } from '@expo-google-fonts/noto-kufi-arabic/700Bold';
import { supportedLanguageCodes } from '@/base/constants/app';
import { loadFonts as load } from '@/platform/fonts';
import { kufi, mulish } from './typography';

/**
 * The keys are taken from `mulish` itself, because a style finds its font only if both use the
 * same family name.
 */
const latin: Record<(typeof mulish)[keyof typeof mulish], number> = {
  [mulish.regular]: Mulish_400Regular,
  [mulish.light]: Mulish_300Light,
  [mulish.medium]: Mulish_500Medium,
  [mulish.semiBold]: Mulish_600SemiBold,
  [mulish.bold]: Mulish_700Bold,
  [mulish.italic]: Mulish_400Regular_Italic,
  [mulish.boldItalic]: Mulish_700Bold_Italic,
};

/**
 * There is no light or italic font here, so Arabic styles have to keep to these four weights. A
 * family outside of the table would not be loaded.
 */
const arabic: Record<(typeof kufi)[keyof typeof kufi], number> = {
  [kufi.regular]: NotoKufiArabic_400Regular,
  [kufi.medium]: NotoKufiArabic_500Medium,
  [kufi.semiBold]: NotoKufiArabic_600SemiBold,
  [kufi.bold]: NotoKufiArabic_700Bold,
};

/** Loads the fonts of a language. The Arabic fonts also contain Latin letters. */
export const loadFonts = (language: string) => load(language === supportedLanguageCodes.AR ? arabic : latin);
