import type { ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import type { CountryCode } from '@/base/constants/app';
import { StartImages } from '@/base/pictures/startImages';
import { useCustomTheme, type OrbiskTheme } from '@/base/theme/orbisk';
import { Screen } from '@/components/screen/Screen';
import { ArabicText } from './ArabicText';
import { MarketPicture } from './MarketPicture';

const titles = {
  country: ['Select Country', 'اختر الدولة'],
  language: ['Select Language', 'اختر اللغة'],
};

interface Props {
  setting: keyof typeof titles;
  country: CountryCode | undefined;
  /** Shown beside the title. */
  backButton?: ReactNode;
  /** The options. */
  children: ReactNode;
}

/**
 * The frame of the screens for selecting the country and the language. No language is selected yet, so the texts are in
 * English and Arabic, and don't come from the text files.
 */
export function LocaleFrame({ setting, country, backButton, children }: Props) {
  const [english, arabic] = titles[setting];
  const styles = Styles(useCustomTheme());
  return (
    <Screen
      header={
        <View style={styles.header}>
          <View accessible accessibilityRole="image" accessibilityLabel="Pellio">
            <StartImages.HEADER_LOGO_PELLIO width={111} height={43} />
          </View>
        </View>
      }
      footer={
        <View style={styles.footer}>
          <Text style={styles.note}>You can change these preferences from Settings.</Text>
          <ArabicText weight="regular" style={styles.note}>
            يمكنك تغيير اللغة والدولة من صفحة الإعدادات.
          </ArabicText>
        </View>
      }
      style={styles.content}
    >
      <View style={styles.top}>
        {backButton}
        <View accessible accessibilityRole="header" style={styles.titles}>
          <Text style={styles.title}>{english}</Text>
          <ArabicText weight="bold" style={styles.title}>
            {arabic}
          </ArabicText>
        </View>
      </View>
      <MarketPicture country={country} />
      {children}
    </Screen>
  );
}

const Styles = ({ colors: { neutralColors: neutral }, typography }: OrbiskTheme) =>
  StyleSheet.create({
    header: {
      alignItems: 'center',
      paddingVertical: 12,
      borderBottomWidth: 1,
      borderBottomColor: neutral._50,
    },
    content: { alignItems: 'center', justifyContent: 'space-evenly', gap: 24 },
    top: { alignSelf: 'stretch', justifyContent: 'center' },
    titles: { gap: 4 },
    title: { ...typography.title_2_20_bold, color: neutral._900, textAlign: 'center' },
    footer: { gap: 4 },
    note: { ...typography.default_12_regular, color: neutral._700, textAlign: 'center' },
  });
