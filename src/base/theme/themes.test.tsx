import { render, renderHook, screen } from '@testing-library/react-native';
import type { PropsWithChildren } from 'react';
import { StyleSheet, Text } from 'react-native';
import { showTexts } from '@/base/texts/text';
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
import { fieldEdge, neutral } from './ramps';
import { submitButtonTypes } from './submitButtons';
import { ThemeProvider, tokenizedThemes, useTokenizedTheme, type TokenizedTheme } from './tokenized';

const mockLoad = jest.fn();
jest.mock('expo-font', () => ({ loadAsync: (fonts: object) => mockLoad(fonts) }));

afterEach(() => showTexts('en', {}));

const title = {
  legacy: ({ colors, fontSize }: LegacyTheme) =>
    StyleSheet.create({ title: { color: colors.text.nameText, ...fontSize.fontSize20 } }),
  orbisk: ({ colors, typography }: OrbiskTheme) =>
    StyleSheet.create({ title: { color: colors.primaryColors._700, ...typography.subhead_16_bold } }),
  tokenized: ({ text, typography }: TokenizedTheme) =>
    StyleSheet.create({ title: { color: text.text_heading, ...typography.title_bold } }),
};

test('a component takes the look of the theme it is given, the legacy one when there is none', () => {
  const sizeIn = (theme?: object | null) => pickStyles(theme, title).title.fontSize;
  expect(sizeIn(tokenizedThemes.ar)).toBe(18);
  expect(sizeIn({ ...tokenizedThemes.en, isOrbiskDesignSystem: true })).toBe(20);
  expect(sizeIn(orbiskThemes.SA.AE)).toBe(16);
  expect([undefined, null, {}].map(sizeIn)).toEqual([20, 20, 20]);
  // A part of one leaves the rest to the platform.
  const parts = [{ isTokenizedTheme: true }, { isOrbiskDesignSystem: true, colors: {} }];
  expect(parts.map(sizeIn)).toEqual([undefined, undefined]);
});

test('a component without a look in the theme it is given keeps its oldest one', () => {
  const { legacy } = title;
  expect(pickStyles(tokenizedThemes.en, { legacy }).title.fontSize).toBe(20);
});

test('each language and country has its themes; without one, colours and fonts stay unset', async () => {
  function Title() {
    const token = title.tokenized(useTokenizedTheme()).title;
    const orbisk = title.orbisk(useCustomTheme('HomeCare')).title;
    return (
      <Text>
        {[token.fontSize, orbisk.fontSize, pickStyles(useCustomTheme(), title).title.fontSize].join()}
      </Text>
    );
  }
  const shownIn = async (language?: string, country?: string) => {
    await render(
      <ThemeProvider language={language}>
        <OrbiskProvider country={country}>
          <Title />
        </OrbiskProvider>
      </ThemeProvider>,
    );
    return screen.getByText(/,/).props.children;
  };
  expect(await shownIn('en', 'AE')).toBe('20,16,16');
  expect(await shownIn('ar', 'SA')).toBe('18,16,16');
  expect(await shownIn('fr', 'FR')).toBe(',,20');
});

test('a component has the theme of the business line it stands in, unless it names another', async () => {
  const within = ({ children }: PropsWithChildren) => (
    <OrbiskProvider country="SA">
      <BusinessLine value="HomeCare">{children}</BusinessLine>
    </OrbiskProvider>
  );
  const { result } = await renderHook(() => [useCustomTheme(), useCustomTheme('ZEKO')], { wrapper: within });
  expect(result.current[0]).toBe(orbiskThemes.SA.HomeCare);
  expect(result.current[1]).toBe(orbiskThemes.SA.ZEKO);
});

test('a business line that has no theme, and a place without provider, get an empty one', async () => {
  const within = ({ children }: PropsWithChildren) => (
    <OrbiskProvider country="AE">{children}</OrbiskProvider>
  );
  const { result: unknown } = await renderHook(() => useCustomTheme('LAB'), { wrapper: within });
  const { result: outside } = await renderHook(() => useCustomTheme());
  for (const { current: theme } of [unknown, outside]) {
    expect(theme.isOrbiskDesignSystem).toBeFalsy();
    expect(theme.submitButtonTypes(theme).primary_L).toBeUndefined();
  }
});

test.each(['ar', 'en'] as const)('every font that the themes use in "%s" is loaded', async language => {
  showTexts(language, {});
  await loadFonts(language);
  const loaded = Object.keys(mockLoad.mock.lastCall![0]);
  const used = [
    ...Object.values(tokenizedThemes[language].typography),
    ...Object.values(orbiskThemes.AE.AT.typography),
    ...Object.values(legacyTheme.fonts.DAVuved),
  ].map(style => style.fontFamily);
  expect(used.filter(font => !loaded.includes(font))).toEqual([]);
  expect(loaded).toHaveLength(language === 'ar' ? 4 : 7);
});

/** How well a text reads on its ground: the ratio of their luminances, at least 4.5 for small text. */
function contrast(one: string, other: string) {
  const luminance = (hex: string) => {
    const [red, green, blue] = [1, 3, 5].map(at => {
      const part = parseInt(hex.slice(at, at + 2), 16) / 255;
      return part <= 0.04045 ? part / 12.92 : ((part + 0.055) / 1.055) ** 2.4;
    });
    return 0.2126 * red! + 0.7152 * green! + 0.0722 * blue!;
  };
  const [light, dark] = [luminance(one), luminance(other)].sort((a, b) => b - a);
  return (light! + 0.05) / (dark! + 0.05);
}

test('texts can be read on what they stand on', () => {
  const { colors } = legacyTheme;
  const { text, surface } = tokenizedThemes.en;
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
      [type.default, type.pressed, type.disabled].map((look): [string, string] => [
        look.color,
        look.backgroundColor as string,
      ]),
    ),
  };
  const weak = Object.entries(pairs).flatMap(([group, all]) =>
    all
      .filter(pair => contrast(...pair) < 4.5)
      .map(pair => `${group}: ${pair.join(' on ')}: ${contrast(...pair).toFixed(2)}`),
  );
  expect(weak).toEqual([]);
});

test('the edges of fields are seen', () => {
  for (const ground of [neutral.white, neutral._25]) expect(contrast(fieldEdge, ground)).toBeGreaterThan(3);
});
