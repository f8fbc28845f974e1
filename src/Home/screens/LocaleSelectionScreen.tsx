/*
 * Shows one of two steps, country or language, depending on `isLanguageShown` from
 * `useLocaleChoice`. The screen calls that hook once and hands the result to the tiles, whose taps
 * go back into it, while the picture follows `choice.country`. Texts stand here in both languages,
 * and the Arabic ones take their font from `useArabicLetters`, which falls back to the phone's
 * letters until the font is loaded.
 */
import { useEffect } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { prepareScreen } from '@/App/navigation/createStack';
import { Press } from '@/common/components/buttons/Press';
import { Graphic } from '@/common/components/images/Graphic';
import { Screen } from '@/common/components/screen/Screen';
import { setUserProprtyFunc } from '@/common/analytics/user';
import { CommonImages } from '@/common/pictures/commonImages';
import { HomeImages } from '@/common/pictures/homeImages';
import { useCustomTheme, type OrbiskTheme } from '@/common/theme/orbisk';
import { ChoiceTile, TileRow } from '../components/ChoiceTile';
import { MarketPicture } from '../components/MarketPicture';
import { localeEvents } from '../logic/localeEvents';
import { useArabicLetters } from '../logic/useArabicLetters';
import { useLocaleChoice } from '../logic/useLocaleChoice';

// No language is chosen yet, so this screen speaks both at once and takes nothing from the catalogue.
const countries = [
  { code: 'SA', title: 'Saudi Arabia', subtitle: 'المملكة العربية السعودية', flag: HomeImages.KSAFLAG },
  { code: 'AE', title: 'UAE', subtitle: 'الإمارات العربية المتحدة', flag: HomeImages.UAEFLAG },
] as const;

/**
 * `space` becomes the margin under the icon: 36 for English, 24 for Arabic.
 */
const languages = [
  { code: 'en', title: 'English', icon: HomeImages.FirstAlpSVG, space: 36 },
  { code: 'ar', title: 'عربي', icon: HomeImages.ArabicSVG, space: 24 },
] as const;

/**
 * Taken from the hook itself, so the tiles' props follow whatever it returns.
 */
type Choice = ReturnType<typeof useLocaleChoice>;

/**
 * `accessible` joins both lines into a single header for screen readers. Both steps render this
 * component at the same place, so React keeps it and swaps only the words.
 */
function Titles({ english, arabic }: { english: string; arabic: string }) {
  const styles = LocaleSelectionScreenStyles(useCustomTheme());
  return (
    <View accessible accessibilityRole="header" style={styles.titles}>
      <Text style={styles.title}>{english}</Text>
      <Text style={[styles.title, useArabicLetters('bold')]}>{arabic}</Text>
    </View>
  );
}

/**
 * `isSavingCountry` holds for the step as a whole, so it is compared with the chosen code as well:
 * with 'SA' chosen and being saved, the 'SA' tile waits and the 'AE' tile doesn't.
 */
function RenderCountry({ choice }: { choice: Choice }) {
  const styles = LocaleSelectionScreenStyles(useCustomTheme());
  const arabic = useArabicLetters('regular');
  return (
    <TileRow>
      {countries.map(({ code, title, subtitle, flag }) => (
        <ChoiceTile
          key={code}
          label={`${title}, ${subtitle}`}
          isChosen={choice.country === code}
          isWaiting={choice.isSavingCountry && choice.country === code}
          onPress={() => choice.chooseCountry(code)}
          style={styles.country}
        >
          <Graphic source={flag} />
          <Text style={styles.name}>{title}</Text>
          <Text style={[styles.subtitle, arabic]}>{subtitle}</Text>
        </ChoiceTile>
      ))}
    </TileRow>
  );
}

/**
 * The Arabic font goes to the 'ar' title alone; for 'en' the condition gives `false`, which a
 * style list ignores. The order of the list matters too: `languageName` comes after `name` and so
 * replaces its top margin of 8 with 0 and its centred text with right-aligned text.
 */
function RenderLanguage({ choice }: { choice: Choice }) {
  const styles = LocaleSelectionScreenStyles(useCustomTheme());
  const arabic = useArabicLetters('bold');
  return (
    <TileRow>
      {languages.map(({ code, title, icon, space }) => (
        <ChoiceTile
          key={code}
          label={title}
          isChosen={choice.language === code}
          isWaiting={choice.isSavingLanguage && choice.language === code}
          onPress={() => choice.chooseLanguage(code)}
          style={styles.language}
        >
          <Graphic source={icon} style={{ alignSelf: 'flex-start', marginBottom: space }} />
          <Text style={[styles.name, styles.languageName, code === 'ar' && arabic]}>{title}</Text>
        </ChoiceTile>
      ))}
    </TileRow>
  );
}

/** The first screen of a new installation: the country, then the language where there is a choice of it. */
export function LocaleSelectionScreen() {
  const styles = LocaleSelectionScreenStyles(useCustomTheme());
  const arabic = useArabicLetters('regular');
  const choice = useLocaleChoice();
  // Taken out by itself because the effect below depends on this one value, not on the whole
  // `choice`, and must not run again for a mere tap on a tile.
  const { isLanguageShown } = choice;
  // Gets the next screen ready once, while the user is still choosing. `void` matters here: an
  // effect may return only a cleanup function or nothing, and React would object to a promise.
  useEffect(() => void prepareScreen('OnBoarding'), []);
  // Runs at the start and at each change of step, so going back from language to country reports
  // the country step a second time.
  useEffect(() => {
    setUserProprtyFunc();
    localeEvents.shown(isLanguageShown);
  }, [isLanguageShown]);

  // `MarketPicture` stands outside the conditions, so it stays mounted when the step changes and
  // its movement isn't cut off. With no country chosen it gets its default, the globe.
  return (
    <Screen
      header={
        <View style={styles.header}>
          <Graphic source={CommonImages.HEADER_LOGO_PELLIO} style={styles.logo} accessibilityLabel="Pellio" />
        </View>
      }
      footer={
        <View style={styles.footer}>
          <Text style={styles.note}>You can change these preference from Settings.</Text>
          <Text style={[styles.note, arabic]}>يمكنك تغيير اللغة والدولة من صفحة الإعدادات.</Text>
        </View>
      }
      style={styles.content}
    >
      <View style={styles.top}>
        {isLanguageShown && (
          <Press
            onPress={choice.goBack}
            heldOpacity={0.6}
            accessibilityLabel="Back, رجوع"
            style={styles.back}
          >
            <Graphic source={CommonImages.ARROW_LEFT} />
          </Press>
        )}
        {isLanguageShown ? (
          <Titles english="Select Language" arabic="اختر اللغة" />
        ) : (
          <Titles english="Select Country" arabic="اختر الدولة" />
        )}
      </View>
      <MarketPicture country={choice.country} />
      {isLanguageShown ? <RenderLanguage choice={choice} /> : <RenderCountry choice={choice} />}
    </Screen>
  );
}

/**
 * Rebuilt from the theme at each call, so colours and letters follow the current one. Where a
 * typography entry is spread, the keys after it win, so they must stay below the spread. `back`
 * lies over the title row without taking room, which keeps the title centred; `zIndex` holds it
 * above the titles drawn after it, and `start` moves it to the right edge in a right-to-left
 * layout.
 */
const LocaleSelectionScreenStyles = ({ colors, typography }: OrbiskTheme) => {
  const { neutralColors: neutral } = colors;
  return StyleSheet.create({
    header: {
      alignItems: 'center',
      paddingVertical: 12,
      borderBottomWidth: 1,
      borderBottomColor: neutral._50,
    },
    logo: { width: 111, height: 43 },
    content: { alignItems: 'center', justifyContent: 'space-evenly', gap: 24 },
    top: { alignSelf: 'stretch', justifyContent: 'center' },
    back: { position: 'absolute', start: 0, zIndex: 1 },
    titles: { gap: 4 },
    title: { ...typography.title_2_20_bold, color: neutral._900, textAlign: 'center' },
    country: { alignItems: 'center' },
    name: { ...typography.subhead_16_bold, marginTop: 8, color: neutral._900, textAlign: 'center' },
    subtitle: { ...typography.default_12_regular, marginTop: 4, color: neutral._700, textAlign: 'center' },
    language: { paddingHorizontal: 16 },
    languageName: { marginTop: 0, textAlign: 'right' },
    footer: { gap: 4 },
    note: { ...typography.default_12_regular, color: neutral._700, textAlign: 'center' },
  });
};
