import { createContext, use } from 'react';
import { subModuleCodes, type CountryCode, type SubModuleCode } from '@/base/constants/app';
import { createThemeContext, hollow } from './context';
import { gold, green, navy, neutral, orange, pink, red, skeleton, teal, yellow } from './ramps';
import { submitButtonTypes } from './submitButtons';
import { inBothLanguages, OrbiskTypography } from './type';

export const neutralVariations = neutral;

/** Of the primary colours some ramps lack the steps that are optional here. */
interface PrimaryRamp extends Record<'_900' | '_800' | '_700' | 'medium' | 'off' | 'light', string> {
  _1000?: string;
  _950?: string;
  _750?: string;
  _600?: string;
  _400?: string;
  dark?: string;
}

const { _400, ...tints } = green;

/** The ramp named blue is green as well. */
export const primaryColors = {
  blue: { ...green, _750: _400 },
  green,
  royalDark: { ...navy, ...tints, dark: _400, _600: _400 },
} satisfies Record<string, PrimaryRamp>;

/** @public The ramps beside the primary ones, under one name. */
export const baseSecondaryColors = { red, orange, pink };
/** @public */
export const baseAccentColors = { gold, yellow, teal };

export const skeletonColors = skeleton;

const rampOfModule = { AT: 'blue', ZEKO: 'blue', AE: 'green', HomeCare: 'royalDark' } as const;
export const countryWisePrimaryColors = { AE: rampOfModule, SA: rampOfModule };

export const textStatusColors = {
  success: green._700,
  warning: gold._800,
  danger: red._700,
  info: primaryColors.blue._400,
  loyalPoints: gold._800,
  ratings: yellow._400,
  toggle: green._400,
};

const typography = inBothLanguages(OrbiskTypography);

const orbiskTheme = (primary: PrimaryRamp) => ({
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

export type OrbiskTheme = ReturnType<typeof orbiskTheme>;

const themes = {
  blue: orbiskTheme(primaryColors.blue),
  green: orbiskTheme(primaryColors.green),
  royalDark: orbiskTheme(primaryColors.royalDark),
};

const themesOf = (country: CountryCode): Record<SubModuleCode, OrbiskTheme> => {
  const ramps = countryWisePrimaryColors[country];
  return {
    AT: themes[ramps.AT],
    ZEKO: themes[ramps.ZEKO],
    AE: themes[ramps.AE],
    HomeCare: themes[ramps.HomeCare],
  };
};

/** By country, then by business line. */
export const orbiskThemes: Record<CountryCode, Record<SubModuleCode, OrbiskTheme>> = {
  AE: themesOf('AE'),
  SA: themesOf('SA'),
};

const empty: OrbiskTheme = { ...hollow(themes.blue), submitButtonTypes: () => ({}) };

const context = createThemeContext<Partial<Record<string, OrbiskTheme>>, 'country'>(
  'country',
  orbiskThemes,
  {},
);

/** The themes of the country in use, chosen by the provider's `country`. */
export const { ThemeContext, ThemeProvider } = context;

/** What stands in `<BusinessLine value={code}>` has the colours of that line; all else those of the core module. */
export const BusinessLine = createContext<string>(subModuleCodes.ZEKO);

/** The theme of a business line; without a code that of the line in which the component stands. */
export function useCustomTheme(code?: string) {
  const here = use(BusinessLine);
  return context.useTheme()[code ?? here] ?? empty;
}

/** The theme that a component is given, else its own. */
export function useThemeOr<Given>(given: Given) {
  const own = useCustomTheme();
  return given ?? own;
}
