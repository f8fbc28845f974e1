/*
 * Draws the offline page with a picture, two lines of advice and a button that checks the
 * connection. It holds no state and doesn't decide when it's visible: the code that renders it has
 * to remove it once the network is back.
 */
import { StyleSheet, Text, View } from 'react-native';
import { CommonImages } from '@/base/pictures/commonImages';
import { useText } from '@/base/texts/text';
import { legacyTheme, type LegacyTheme } from '@/base/theme/legacy';
import { SubmitButton } from '@/components/buttons/SubmitButton';
import { Graphic } from '@/components/images/Graphic';
import { connectivity } from '@/platform/connectivity';

/** Covers the screens while none of them can show anything. It disappears when the device has a network again. */
export function InternetConnectionScreen() {
  const t = useText();
  const styles = Styles(legacyTheme);
  // The button only starts `connectivity.check` and ignores its result, so a press while the
  // device is still offline changes nothing here.
  return (
    <View style={styles.screen}>
      <Graphic source={CommonImages.CONNECTION_TOWER} style={styles.picture} />
      <Text accessibilityRole="header" style={styles.title}>
        {t('Offline.title')}
      </Text>
      <Text style={styles.line}>{t('Offline.turnOn')}</Text>
      <Text style={styles.line}>{t('Offline.thenRetry')}</Text>
      <SubmitButton
        titleText={t('Offline.retry')}
        activeOpacity={0.8}
        onPressSubmit={connectivity.check}
        buttonStyle={styles.button}
        textStyle={styles.label}
      />
    </View>
  );
}

/**
 * `absoluteFill` takes the page out of the layout and stretches it over its parent, so the screens
 * beneath keep their place. In `line`, `lineHeight` comes after the spread font styles and
 * therefore wins over a value from them.
 */
const Styles = ({ colors, fonts: { DAVuved: face }, fontSize }: LegacyTheme) =>
  StyleSheet.create({
    screen: {
      ...StyleSheet.absoluteFill,
      alignItems: 'center',
      justifyContent: 'center',
      padding: 24,
      backgroundColor: colors.white,
    },
    picture: { width: 130, height: 130, marginBottom: 24 },
    title: {
      ...face.bold,
      ...fontSize.fontSize20,
      marginBottom: 8,
      color: colors.text.nameText,
      textAlign: 'center',
    },
    line: {
      ...face.regular,
      ...fontSize.fontSize14,
      lineHeight: 20,
      color: colors.text.contentText,
      textAlign: 'center',
    },
    button: { width: 220, minHeight: 50, marginTop: 30, backgroundColor: colors.green },
    label: { ...fontSize.fontSize17, color: colors.white },
  });
