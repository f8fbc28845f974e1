import { StyleSheet, Text, useWindowDimensions, View } from 'react-native';
import { SafeAreaView } from 'react-native-safe-area-context';
import { createEvent } from '@/base/analytics/events';
import { GA_VELMO_HOME } from '@/base/analytics/names/homeEvents';
import { GA_SCREEN_NAME } from '@/base/analytics/names/screenNames';
import { CommonImages } from '@/base/pictures/commonImages';
import { useText } from '@/base/texts/text';
import { useCustomTheme, type OrbiskTheme } from '@/base/theme/orbisk';
import { ThemedSubmitButton } from '@/components/buttons/ThemedSubmitButton';
import { StatusBarLocal } from '@/components/screen/statusBars';
import { openNewVersion } from './openNewVersion';
import type { AppUpdateRecord } from './versions';

function showForceUpdateAlert(update: AppUpdateRecord) {
  void createEvent(GA_VELMO_HOME.UPDATE_NOW_CLICK, { screen_name: GA_SCREEN_NAME.FORCE_UPGRADE });
  openNewVersion(update);
}

/** Asks the user to install the new version. The screen has no other way out. */
export function UpdateScreen({ update }: { update: AppUpdateRecord }) {
  const t = useText();
  const styles = Styles(useCustomTheme());
  const { width, height } = useWindowDimensions();
  return (
    <View accessibilityViewIsModal style={styles.screen}>
      <StatusBarLocal />
      <View style={styles.picture}>
        <CommonImages.APP_UPDATE width={width} height={0.8 * height} />
      </View>
      <SafeAreaView edges={['bottom']} style={styles.texts}>
        <Text accessibilityRole="header" style={styles.title}>
          {t('Splash.updateRequired')}
        </Text>
        <Text style={styles.description}>{t('Splash.updateDesc')}</Text>
        <ThemedSubmitButton title={t('Splash.updateButton')} onPress={() => showForceUpdateAlert(update)} />
      </SafeAreaView>
    </View>
  );
}

const Styles = ({ colors: { neutralColors }, typography }: OrbiskTheme) =>
  StyleSheet.create({
    screen: { ...StyleSheet.absoluteFill, backgroundColor: neutralColors.white },
    // The background stays visible, even if the texts are long.
    picture: { flex: 1, justifyContent: 'flex-end', overflow: 'hidden' },
    texts: { paddingHorizontal: 30, paddingTop: 24, paddingBottom: 40, gap: 16 },
    title: { ...typography.title_1_24_bold, color: neutralColors._900, textAlign: 'center' },
    description: {
      ...typography.subhead_16_regular,
      lineHeight: 24,
      marginBottom: 16,
      color: neutralColors._700,
      textAlign: 'center',
    },
  });
