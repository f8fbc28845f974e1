/*
 * Tests how the three themes are provided, selected and completed, and whether their fonts and
 * colours are usable. The builders in `title` yield different font sizes, so a size shows which
 * theme was applied: 20 for legacy, 16 for Orbisk, and 20 or 18 for the tokenized theme in English
 * or Arabic. The later tests compare the fonts in the styles with those loaded, and calculate the
 * contrast of colour pairs. The current language is shared state, set with `showTexts` and reset
 * after each test.
 */
import { render, renderHook, screen } from '@testing-library/react-native';
import type { PropsWithChildren } from 'react';
import { StyleSheet, Text } from 'react-native';
import { showTexts } from '@/base/texts/text';
import { fieldBorder, neutral } from './colors';
import { loadFonts } from './fonts';
import { legacyTheme, type LegacyTheme } from './legacy';
import {
  BusinessLine,
  orbiskThemes,
  ThemeProvider as OrbiskProvider,
  useCustomTheme,
  type OrbiskTheme,
} from './orbisk';
import { pickStyles } from './pickStyles';
import { submitButtonTypes } from './submitButtons';
import { ThemeProvider, tokenizedThemes, useTokenizedTheme, type TokenizedTheme } from './tokenized';

/**
 * The name has to begin with `mock`, or Jest rejects its use in the factory below.
 */
const mockLoad = jest.fn();
// Jest moves this call above the imports, where `mockLoad` has no value yet. The arrow function
// delays the access until a font is loaded.
jest.mock('expo-font', () => ({ loadAsync: (fonts: object) => mockLoad(fonts) }));

// The language outlives a test, so without this a test could inherit Arabic from the one before
// it.
afterEach(() => showTexts('en', {}));

/**
 * One builder per theme, declared once because `pickStyles` caches the styles by builder.
 */
const title = {
  legacy: ({ colors, fontSize }: LegacyTheme) =>
    StyleSheet.create({ title: { color: colors.text.nameText, ...fontSize.fontSize20 } }),
  orbisk: ({ colors, typography }: OrbiskTheme) =>
    StyleSheet.create({ title: { color: colors.primaryColors._700, ...typography.subhead_16_bold } }),
  tokenized: ({ text, typography }: TokenizedTheme) =>
    StyleSheet.create({ title: { color: text.text_heading, ...typography.title_bold } }),
};

test('a component uses the styles of its theme, and the legacy styles without a theme', () => {
  const getSize = (theme?: object | null) => pickStyles(theme, title).title.fontSize;
  expect(getSize(tokenizedThemes.ar)).toBe(18);
  // With both flags set, the tokenized builder comes first, so the size is 20 and not the 16 of
  // Orbisk.
  expect(getSize({ ...tokenizedThemes.en, isOrbiskDesignSystem: true })).toBe(20);
  expect(getSize(orbiskThemes.SA.AE)).toBe(16);
  // An object without either flag counts as no theme.
  expect([undefined, null, {}].map(getSize)).toEqual([20, 20, 20]);
  // With an incomplete theme, missing values are undefined.
  const incompleteThemes = [{ isTokenizedTheme: true }, { isOrbiskDesignSystem: true, colors: {} }];
  // `pickStyles` adds the absent groups first. Otherwise reading `colors.primaryColors._700` from
  // the second theme would throw.
  expect(incompleteThemes.map(getSize)).toEqual([undefined, undefined]);
});

test('a component without styles for its theme uses the legacy styles', () => {
  const { legacy } = title;
  // A flag alone does not select a theme: a builder for it is needed, too. The legacy builder then
  // receives `legacyTheme`, not the theme that was passed.
  expect(pickStyles(tokenizedThemes.en, { legacy }).title.fontSize).toBe(20);
});

test('each language and country has its themes, and an unknown one leaves colours and fonts undefined', async () => {
  // Shows three sizes: from the tokenized theme, from the Orbisk theme of a named business line,
  // and from `pickStyles` with the default business line. `join` turns an undefined size into an
  // empty string.
  function Title() {
    const token = title.tokenized(useTokenizedTheme()).title;
    const orbisk = title.orbisk(useCustomTheme('HomeCare')).title;
    return (
      <Text>
        {[token.fontSize, orbisk.fontSize, pickStyles(useCustomTheme(), title).title.fontSize].join()}
      </Text>
    );
  }
  const getSizesIn = async (language?: string, country?: string) => {
    await render(
      <ThemeProvider language={language}>
        <OrbiskProvider country={country}>
          <Title />
        </OrbiskProvider>
      </ThemeProvider>,
    );
    // The two commas are there even if sizes are missing, so the pattern finds the text in each
    // case.
    return screen.getByText(/,/).props.children;
  };
  expect(await getSizesIn('en', 'AE')).toBe('20,16,16');
  expect(await getSizesIn('ar', 'SA')).toBe('18,16,16');
  // Both themes are empty here. Their flags are gone as well, so `pickStyles` turns to the legacy
  // styles and only the third size is left.
  expect(await getSizesIn('fr', 'FR')).toBe(',,20');
});

test('a component has the theme of the surrounding business line, unless it names another one', async () => {
  // `HomeCare` differs from the default `ZEKO`, so the first result shows that the surrounding
  // value is read.
  const Wrapper = ({ children }: PropsWithChildren) => (
    <OrbiskProvider country="SA">
      <BusinessLine value="HomeCare">{children}</BusinessLine>
    </OrbiskProvider>
  );
  const { result } = await renderHook(() => [useCustomTheme(), useCustomTheme('ZEKO')], { wrapper: Wrapper });
  // `toBe` demands the very same object. `pickStyles` caches by theme object, so a copy on each
  // render would defeat its cache.
  expect(result.current[0]).toBe(orbiskThemes.SA.HomeCare);
  expect(result.current[1]).toBe(orbiskThemes.SA.ZEKO);
});

test('an unknown business line, or a component without a provider, gets an empty theme', async () => {
  const Wrapper = ({ children }: PropsWithChildren) => (
    <OrbiskProvider country="AE">{children}</OrbiskProvider>
  );
  // `LAB` is missing from the country's table, while without a provider the table itself is `{}`.
  // Both lookups end at the same empty theme.
  const { result: unknownLine } = await renderHook(() => useCustomTheme('LAB'), { wrapper: Wrapper });
  const { result: withoutProvider } = await renderHook(() => useCustomTheme());
  for (const { current: theme } of [unknownLine, withoutProvider]) {
    // The flag is undefined rather than false, because `withoutValues` keeps only objects.
    expect(theme.isOrbiskDesignSystem).toBeFalsy();
    // The empty theme has its own `submitButtonTypes`, which returns no styles, so components can
    // call it without a check.
    expect(theme.submitButtonTypes(theme).primary_L).toBeUndefined();
  }
});

test.each(['ar', 'en'] as const)(
  'all fonts of the themes are loaded for the language "%s"',
  async language => {
    // This has to precede the reads below: the Orbisk and legacy fonts come from getters that
    // depend on the current language.
    showTexts(language, {});
    await loadFonts(language);
    // The keys of the loaded table are family names, and can be compared with `fontFamily`
    // directly.
    const loaded = Object.keys(mockLoad.mock.lastCall![0]);
    const usedFonts = [
      ...Object.values(tokenizedThemes[language].typography),
      ...Object.values(orbiskThemes.AE.AT.typography),
      ...Object.values(legacyTheme.fonts.DAVuved),
    ].map(style => style.fontFamily);
    // Comparing a list instead of a boolean makes a failure name the missing fonts.
    expect(usedFonts.filter(font => !loaded.includes(font))).toEqual([]);
    // Only the table of the language is loaded: four Kufi fonts or seven Mulish fonts.
    expect(loaded).toHaveLength(language === 'ar' ? 4 : 7);
  },
);

/** The contrast between two colours: the ratio of their luminances. Small text needs at least 4.5. */
function contrast(first: string, second: string) {
  // Expects "#RRGGBB" and returns a value from 0 for black to 1 for white.
  const luminance = (hex: string) => {
    const [red, green, blue] = [1, 3, 5].map(at => {
      const channel = parseInt(hex.slice(at, at + 2), 16) / 255;
      // Undoes the sRGB encoding, which is linear near black and a power curve above: channel 10
      // (0.039) takes the first branch, 11 (0.043) the second.
      return channel <= 0.04045 ? channel / 12.92 : ((channel + 0.055) / 1.055) ** 2.4;
    });
    // The weights follow the eye's sensitivity, highest for green, and add up to 1.
    return 0.2126 * red! + 0.7152 * green! + 0.0722 * blue!;
  };
  // The lighter colour comes first, so the order of the arguments does not matter.
  const [light, dark] = [luminance(first), luminance(second)].sort((a, b) => b - a);
  // White on black gives 1.05 / 0.05 = 21, and two equal colours give 1. The added 0.05 also
  // prevents a division by zero for black.
  return (light! + 0.05) / (dark! + 0.05);
}

test('texts have enough contrast to their background', () => {
  const { colors } = legacyTheme;
  const { text, surface } = tokenizedThemes.en;
  // Each pair is a text colour and its background. Colours meant for a filled surface, such as
  // `nameText2` and `button_action`, are left out of the checks on light backgrounds and paired
  // with their own surfaces instead.
  const pairs: Record<string, [string, string][]> = {
    legacy: [
      ...Object.entries(colors.text)
        .filter(([name]) => !/disable|nameText2|aliceWhite|lightGrayBlue/i.test(name))
        .map(([, color]): [string, string] => [color, colors.white]),
      [colors.text.nameText2, colors.button.primaryColor],
      [colors.text.nameText, colors.categoryBackGround],
      [colors.inputText.placeHolder, colors.white],
      [colors.inputText.errorColor, colors.white],
      [colors.inputText.textInputColor, colors.tertiaryBackground],
      [colors.link, colors.white],
      [colors.blueOff, colors.redish],
      [colors.dcGrayColor, colors.redish],
      [colors.darkBlue, colors.bgColor],
      [colors.white, colors.secondaryRedColor],
    ],
    states: [
      [colors.text.addressText, colors.verifiedBg],
      [colors.japaneseLaurel, colors.verifiedBg],
      [colors.japaneseLaurel, colors.greendarklight],
      [colors.text.validText, colors.validBackground],
      [colors.pendingText, colors.pendingBackground],
      [colors.pendingText, colors.pendingBg],
      [colors.pendingText, colors.backgroundseashell],
      [colors.text.pendingText, colors.lightTreePoppy],
      [colors.princetonOrange, colors.pendingBg],
      [colors.errorColor, colors.incompleteBg],
      [colors.errorColor, colors.backgroundwhiteSmoke],
      [colors.inputText.errorColor, colors.expiredBackground],
    ],
    tokenized: [
      ...Object.entries(text)
        .filter(([name]) => name !== 'button_action')
        .flatMap(([, color]): [string, string][] => [
          [color, surface.surface_card],
          [color, surface.page_background],
        ]),
      ...(
        [
          'surface_primary',
          'surface_discount',
          'surface_warning',
          'surface_best_seller',
          'surface_alert',
          'surface_shadow',
        ] as const
      ).map((name): [string, string] => [text.button_action, surface[name]]),
    ],
    buttons: Object.values(submitButtonTypes(orbiskThemes.AE.AT)).flatMap(type =>
      [type.default, type.pressed, type.disabled].map((style): [string, string] => [
        style.color,
        style.backgroundColor as string,
      ]),
    ),
  };
  // Collects all failing pairs with their group and ratio, so one run reports every colour to
  // adjust.
  const lowContrasts = Object.entries(pairs).flatMap(([group, colorPairs]) =>
    colorPairs
      .filter(pair => contrast(...pair) < 4.5)
      .map(pair => `${group}: ${pair.join(' on ')}: ${contrast(...pair).toFixed(2)}`),
  );
  expect(lowContrasts).toEqual([]);
});

test('the borders of input fields are visible', () => {
  // A border is not text, so a ratio above 3 is enough. The second background is the
  // `page_background` of the tokenized theme.
  for (const background of [neutral.white, neutral._25])
    expect(contrast(fieldBorder, background)).toBeGreaterThan(3);
});
