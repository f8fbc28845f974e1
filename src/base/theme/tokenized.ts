/*
 * Builds the English and Arabic themes from tables of design tokens, and the provider that selects
 * one of them by language. Both share the same colour, text, border and surface objects and differ
 * only in typography. The English theme is the model: the type is derived from it, and a copy
 * without values serves components that have no provider or an unknown language.
 */
import type { LanguageCode } from '@/base/constants/app';
import { gold, green, navy, neutral, orange, petrol, pink, red, teal, yellow } from './colors';
import { createThemeContext, withoutValues } from './context';
import { ArabicTypography, Typography } from './typography';

/** The tables of design tokens. If a token is in several colour tables, the later table applies. */
export const TokenizedColorVariations = {
  primaryVariations: { primary_100: green.medium, primary_400: green._400 },
  secondaryVariations: { secondary_50: teal._50, secondary_400: teal._700, secondary_500: petrol },
  accentVariations: { accent_50: orange._50, accent_400: orange._700, accent_500: orange._900 },
  goldVariations: { gold_50: gold._50, gold_500: gold._900 },
  neutralVariations: {
    neutral_0: neutral.white,
    neutral_100: neutral._25,
    neutral_200: neutral._50,
    neutral_300: neutral._100,
    neutral_400: neutral._400,
    neutral_500: neutral._700,
    neutral_600: neutral._900,
  },
  statusErrorVariations: { status_error_50: red._50, status_error_500: red._700 },
  statusAlertVariations: { status_alert_50: yellow._50, status_alert_500: yellow._600 },
  statusSuccessVariations: { status_success_50: green.off, status_success_500: green._700 },
  tokenizedTextsVariations: {
    text_heading: neutral._900,
    text_body: neutral._700,
    text_placeholder: neutral._400,
    text_highlight_primary: green._700,
    text_title_heading: neutral._900,
    button_action: neutral.white,
    caution_action: red._700,
    action: green._700,
  },
  tokenizedBorderVariations: {
    border_default: neutral._100,
    /** The border of selectable elements, which has to be visible on white. */
    border_control: neutral._300,
    border_information: green._700,
    border_error: red._700,
    border_warning: yellow._600,
  },
  tokenizedSurfaceVariations: {
    page_background: neutral._25,
    surface_card: neutral.white,
    surface_primary: green._700,
    surface_primary_light: green.medium,
    surface_primary_lighter: green.off,
    surface_secondary_light: teal._50,
    surface_shadow: navy._1000,
    surface_schedule: neutral._50,
    surface_discount: red._700,
    surface_warning: gold.dark,
    surface_warning_light: yellow._50,
    surface_timer: orange._50,
    surface_loyalty_light: gold._25,
    surface_best_seller: navy._950,
    surface_alert: gold._900,
    surface_Rx_required: pink.light,
  },
};

/**
 * An alias, not a copy. The themes hold the text, border and surface tables themselves, while the
 * palettes are spread into a new `colors` object.
 */
const tables = TokenizedColorVariations;

/**
 * `pickStyles` recognises the theme by `isTokenizedTheme`. `withoutValues` drops this flag because
 * it is not an object, so an empty theme is not taken for a tokenized one.
 */
const english = {
  isTokenizedTheme: true as boolean,
  colors: {
    ...tables.primaryVariations,
    ...tables.secondaryVariations,
    ...tables.accentVariations,
    ...tables.goldVariations,
    ...tables.neutralVariations,
    ...tables.statusErrorVariations,
    ...tables.statusAlertVariations,
    ...tables.statusSuccessVariations,
  },
  text: tables.tokenizedTextsVariations,
  border: tables.tokenizedBorderVariations,
  surface: tables.tokenizedSurfaceVariations,
  typography: Typography,
};

/**
 * Since the type comes from the English theme, `ArabicTypography` has to offer the same style
 * names, or the table below does not compile.
 */
export type TokenizedTheme = typeof english;

/**
 * The record type demands a theme for each language code. In the Arabic one, `typography` has to
 * follow the spread, or the English styles would overwrite it: `title_bold` has size 18 there and
 * 20 in English.
 */
export const tokenizedThemes: Record<LanguageCode, TokenizedTheme> = {
  en: english,
  ar: { ...english, typography: ArabicTypography },
};

/** Provides the theme of the current language, which is the provider's `language`. */
export const {
  ThemeContext,
  ThemeProvider,
  useTheme: useTokenizedTheme,
} = createThemeContext('language', tokenizedThemes, withoutValues(english));
