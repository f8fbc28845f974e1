/*
 * Thanks the user by name, reports the completed onboarding and opens the dashboard after a short
 * delay. The two effects are separate on purpose: the report belongs to the mount, but the timer
 * follows the focus and can start more than once.
 */
import { useIsFocused } from '@react-navigation/native';
import { useEffect } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { useSelector } from 'react-redux';
import { analyticsHealthProfile } from '@/base/analytics/events/healthProfile';
import { GA_HEALTH_PROFILE } from '@/base/analytics/names/healthProfileEvents';
import { HealthProfileIcons } from '@/base/pictures/healthImages';
import { getLocalizedText, useText } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { Graphic } from '@/components/images/Graphic';
import { Screen } from '@/components/screen/Screen';
import { accountHolderFirstName } from '@/features/person/shared/accountHolderFirstName';
import { SensitiveView } from '@/platform/analytics/sessionRecording';
import { openDashboard } from '../logic/openDashboard';

/**
 * Counted from the moment the screen gains focus, not from its first mount.
 */
const VISIBLE_MS = 3000;

/** Shown after the first questions. The dashboard then opens by itself. */
export function ThankYouScreen() {
  const t = useText();
  const styles = Styles(useTokenizedTheme());
  const name = useSelector(accountHolderFirstName);
  // Runs once per mount, so returning to this screen doesn't report the completion again.
  useEffect(() => {
    analyticsHealthProfile({
      eventName: GA_HEALTH_PROFILE.ONBOARDING_COMPLETE,
      screenName: getLocalizedText('HealthProfileOnboarding.complete').toLowerCase(),
    });
  }, []);
  // If the user has opened another screen in the meantime, they stay there.
  const isFocused = useIsFocused();
  // Each gain of focus starts the full delay anew. If the user leaves after 2 seconds, the timer
  // is cleared, and on return the dashboard opens 3 seconds later, not 1.
  useEffect(() => {
    if (!isFocused) return;
    const pageRef = getLocalizedText('GAHomecare.bottomSheet').toLowerCase();
    const timer = setTimeout(() => openDashboard({ pageRef }), VISIBLE_MS);
    // Runs on loss of focus and on unmount. Without it, the dashboard would open over whatever the
    // user is doing by then.
    return () => clearTimeout(timer);
  }, [isFocused]);
  return (
    <Screen style={styles.page}>
      <Graphic source={HealthProfileIcons.PROFILE_CREATED} style={styles.picture} />
      <View accessibilityLiveRegion="polite" style={styles.texts}>
        <SensitiveView>
          <Text accessibilityRole="header" style={styles.title}>
            {t('HealthProfile.Thanks', { name })}
          </Text>
        </SensitiveView>
        <Text style={styles.text}>{t('HealthProfile.SummaryText')}</Text>
      </View>
    </Screen>
  );
}

/**
 * The bottom padding of 120 moves the centred content up by half of that, 60, so that it sits
 * slightly above the middle.
 */
const Styles = ({ text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    page: { alignItems: 'center', justifyContent: 'center', gap: 32, paddingBottom: 120 },
    picture: { width: 120, height: 120 },
    texts: { gap: 8 },
    title: { ...typography.large_title_bold, color: text.text_heading, textAlign: 'center' },
    text: { ...typography.subhead_regular, color: text.text_body, textAlign: 'center' },
  });
