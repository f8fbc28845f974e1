/*
 * Draws the crash screen, reports the error behind it and restarts the app on a press.
 * `ErrorComponent` puts the two exported helpers together: `useCrashReport` runs when the screen
 * appears, `restartWithoutAnswers` when the button is pressed. The fallback for a single broken
 * screen uses the same helpers, so a change to them affects both.
 */
import { useEffect } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { analyticsGlobalError } from '@/base/analytics/globalError';
import { CommonImages } from '@/base/pictures/commonImages';
import { processValues } from '@/base/store/singletons/processValues';
import { persistor } from '@/base/store/store';
import { useText } from '@/base/texts/text';
import { legacyTheme, type LegacyTheme } from '@/base/theme/legacy';
import { useTokenizedTheme } from '@/base/theme/tokenized';
import { SubmitButton } from '@/components/buttons/SubmitButton';
import { Graphic } from '@/components/images/Graphic';
import { StatusBarLocal } from '@/components/screen/statusBars';
import { restartApplication } from '@/platform/restart';

/** Deletes the stored answers first: one of them may have caused the error, and would cause it again. */
export function restartWithoutAnswers() {
  persistor.forgetAnswers();
  void restartApplication();
}

/** Reports a rendering error with the name of its screen. */
export function useCrashReport(error: Error) {
  // The empty list makes the effect run once per mounted fallback, so further renders don't send
  // the error again. It runs after the fallback is on the screen and reads the last active route
  // at that moment.
  useEffect(() => {
    analyticsGlobalError({
      error: error.message,
      err_type: 'javascript',
      screen_name: processValues.lastActiveRoute,
    });
  }, []);
}

/** The crash screen, with a button that restarts the app. */
export function ErrorComponent({ error }: { error: Error }) {
  const t = useText();
  // Colours come from the legacy theme, but the fonts from the tokenized one.
  const styles = Styles(legacyTheme);
  // The fonts of the current language.
  const { title_bold, headline_bold } = useTokenizedTheme().typography;
  // `as const` keeps the type at 'center'. As a plain string it wouldn't fit the text styles.
  const centred = { textAlign: 'center' } as const;
  useCrashReport(error);
  return (
    <View style={styles.screen}>
      <StatusBarLocal />
      <View style={styles.column}>
        <Graphic source={CommonImages.SOMETHING_WENT_WRONG} style={styles.picture} />
        <Text accessibilityRole="header" style={[styles.message, title_bold, centred]}>
          {t('ErrorComponent.errroMessage')}
        </Text>
        <SubmitButton
          titleText={t('ErrorComponent.backToHome')}
          textStyle={[headline_bold, centred]}
          activeOpacity={0.8}
          onPressSubmit={restartWithoutAnswers}
        />
      </View>
    </View>
  );
}

/**
 * The column is as wide as the picture, so the message wraps and the button ends at the picture's
 * edges.
 */
const Styles = ({ colors }: LegacyTheme) =>
  StyleSheet.create({
    screen: {
      flex: 1,
      alignItems: 'center',
      justifyContent: 'center',
      backgroundColor: colors.fourthBackground,
    },
    column: { width: 285 },
    picture: { width: 285, height: 215 },
    message: {
      marginTop: 21,
      marginBottom: 56,
      color: colors.darkBlue,
    },
  });
