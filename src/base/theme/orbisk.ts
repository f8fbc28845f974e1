import { createContext, use } from 'react';
import { subModuleCodes, type CountryCode, type SubModuleCode } from '@/base/constants/app';
import { gold, green, navy, neutral, orange, pink, red, skeleton, teal, yellow } from './colors';
import { createThemeContext, withoutValues } from './context';
import { submitButtonTypes } from './submitButtons';
import { createLocalizedStyles, OrbiskTypography } from './typography';

export const neutralVariations = neutral;

/** The shades of a primary colour. Some primary colours lack the optional ones. */
interface PrimaryShades extends Record<'_900' | '_800' | '_700' | 'medium' | 'off' | 'light', string> {
  _1000?: string;
  _950?: string;
  _750?: string;
  _600?: string;
  _400?: string;
  dark?: string;
}

const { _400, ...otherGreens } = green;

/** `blue` is green, too: the name is older than the brand's colour. */
export const primaryColors = {
  blue: { ...green, _750: _400 },
  green,
  royalDark: { ...navy, ...otherGreens, dark: _400, _600: _400 },
} satisfies Record<string, PrimaryShades>;

/** @public All colours except the primary ones, under one name. */
export const baseSecondaryColors = { red, orange, pink };
/** @public */
export const baseAccentColors = { gold, yellow, teal };

export const skeletonColors = skeleton;

const colorByBusinessLine = { AT: 'blue', ZEKO: 'blue', AE: 'green', HomeCare: 'royalDark' } as const;
export const countryWisePrimaryColors = { AE: colorByBusinessLine, SA: colorByBusinessLine };

export const textStatusColors = {
  success: green._700,
  warning: gold._800,
  danger: red._700,
  info: primaryColors.blue._400,
  loyalPoints: gold._800,
  ratings: yellow._400,
  toggle: green._400,
};

const typography = createLocalizedStyles(OrbiskTypography);

const createTheme = (primary: PrimaryShades) => ({
  isOrbiskDesignSystem: true as boolean,
  colors: {
    neutralColors: neutralVariations,
    primaryColors: primary,
    primaryBlueColors: primaryColors.blue,
    primaryGreenColors: primaryColors.green,
    primaryRoyalDarkColors: primaryColors.royalDark,
    secondaryFirstColors: red,
    secondarySecondColors: orange,
    secondaryThirdColors: pink,
    accentFirstColors: gold,
    accentSecondColors: teal,
    accentThirdColors: yellow,
    alertColors: textStatusColors,
  },
  get typography() {
    return typography();
  },
  skeletonColors,
  submitButtonTypes,
});

export type OrbiskTheme = ReturnType<typeof createTheme>;

const themes = {
  blue: createTheme(primaryColors.blue),
  green: createTheme(primaryColors.green),
  royalDark: createTheme(primaryColors.royalDark),
};

const getThemesOf = (country: CountryCode): Record<SubModuleCode, OrbiskTheme> => {
  const colorNames = countryWisePrimaryColors[country];
  return {
    AT: themes[colorNames.AT],
    ZEKO: themes[colorNames.ZEKO],
    AE: themes[colorNames.AE],
    HomeCare: themes[colorNames.HomeCare],
  };
};

/** The themes by country, then by business line. */
export const orbiskThemes: Record<CountryCode, Record<SubModuleCode, OrbiskTheme>> = {
  AE: getThemesOf('AE'),
  SA: getThemesOf('SA'),
};

const empty: OrbiskTheme = { ...withoutValues(themes.blue), submitButtonTypes: () => ({}) };

const context = createThemeContext<Partial<Record<string, OrbiskTheme>>, 'country'>(
  'country',
  orbiskThemes,
  {},
);

/** Provides the themes of the current country, which is the provider's `country`. */
export const { ThemeContext, ThemeProvider } = context;

/**
 * Components inside of `<BusinessLine value={code}>` have the colours of that business line, others those of the app.
 */
export const BusinessLine = createContext<string>(subModuleCodes.ZEKO);

/** The theme of a business line. Without a code, it is that of the surrounding `BusinessLine`. */
export function useCustomTheme(code?: string) {
  const surroundingCode = use(BusinessLine);
  return context.useTheme()[code ?? surroundingCode] ?? empty;
}

/** The given theme, or the component's own if none is given. */
export function useThemeOr<GivenTheme>(theme: GivenTheme) {
  const ownTheme = useCustomTheme();
  return theme ?? ownTheme;
}
