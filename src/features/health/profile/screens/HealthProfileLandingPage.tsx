/*
 * Shows a greeting whose picture and texts come from the questions data, and opens the wizard from
 * its button. Only the questions query controls the page body. The summary and the synced
 * measurement are fetched alongside, and `start` hands over whatever has arrived by the time the
 * user taps. The page reports its view once when it opens, and the beginning of the onboarding on
 * the tap.
 */
import { useNavigation } from '@react-navigation/native';
import { useEffect } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { useSelector } from 'react-redux';
import { analyticsHealthProfile, healthProfileViewEvent } from '@/base/analytics/events/healthProfile';
import { GA_HEALTH_PROFILE } from '@/base/analytics/names/healthProfileEvents';
import { STATIC_NAME } from '@/base/constants/health';
import { goBackOrHome } from '@/base/navigation/home';
import { CommonImages } from '@/base/pictures/commonImages';
import { accountHolderId } from '@/base/store/patient';
import { getLocalizedText, useText } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { ThemedSubmitButton } from '@/components/buttons/ThemedSubmitButton';
import { HeaderWithIcons } from '@/components/headers/HeaderWithIcons';
import { Graphic } from '@/components/images/Graphic';
import { QueryBody } from '@/components/screen/QueryBody';
import { Screen } from '@/components/screen/Screen';
import { accountHolderFirstName } from '@/features/person/shared/accountHolderFirstName';
import { SensitiveView } from '@/platform/analytics/sessionRecording';
import { sendRequest } from '@/server/network/sendRequest';
import { useQuery } from '@/server/network/useQuery';
import { getOnboardingSync } from '../../data/healthOnboarding';
import { contentOf, readQuestions } from '../../logic/questions';
import { useHealthSummary } from '../../shared/useHealthSummary';

/** Greets users without a health profile, and lets them begin. */
export function HealthProfileLandingPage() {
  const t = useText();
  const styles = Styles(useTokenizedTheme());
  const { navigate } = useNavigation();
  const userId = useSelector(accountHolderId);
  const firstName = useSelector(accountHolderFirstName);
  // The key is constant, so this query doesn't depend on the user, unlike the two below.
  const questions = useQuery('questions', readQuestions);
  // This page doesn't wait for the next two queries. The questions do if they need the data.
  const summaryQuery = useHealthSummary();
  // Without an account holder id, the query gets `null` instead of parameters with an empty id.
  const userParams = userId ? { userId } : null;
  // Stays `undefined` until the data is there, which the wizard accepts because its `ltSync` is
  // optional.
  const ltSync = useQuery(userParams, params => sendRequest(getOnboardingSync, { params })).data;
  // This runs on every render, also before the questions have arrived, hence the empty list. The
  // header is outside `QueryBody` and visible from the start, so `headerText` needs the translated
  // fallback. The title and description are read only inside `QueryBody`.
  const { headerText, title, description, url, ctaText } = contentOf(
    questions.data ?? [],
    STATIC_NAME.GET_STARTED,
  );

  // The empty dependency list reports the view once per mount, not on each render or when the user
  // returns from the wizard to this mounted page.
  useEffect(() => {
    const screenName = getLocalizedText('HealthProfileAnalytics.hpKey', { message: 'onboarding' });
    healthProfileViewEvent(screenName);
  }, []);

  function start() {
    // `getLocalizedText` is used here because a hook such as `useText` can't be called in an event
    // handler.
    const screenName = getLocalizedText('HealthProfileOnboarding.title').toLowerCase();
    analyticsHealthProfile({ eventName: GA_HEALTH_PROFILE.ONBOARDING_INITIATED, screenName });
    // During a fetch, `data` may still hold an earlier result, so nothing is passed on then.
    // `WithSummary` in the wizard gets no initial summary in that case. For example, a tap before
    // the first response opens the wizard with both parameters `undefined`.
    navigate('OnboardingWizard', {
      summary: summaryQuery.isFetching ? undefined : summaryQuery.data,
      ltSync,
    });
  }

  return (
    <Screen
      style={styles.page}
      header={
        <HeaderWithIcons
          headerTitle={headerText || t('HealthProfileOnboarding.title')}
          leftImage={CommonImages.ARROW_LEFT}
          leftImageOnClick={goBackOrHome}
        />
      }
    >
      <QueryBody query={questions}>
        {() => (
          <>
            <View style={styles.scene}>
              <Graphic source={url} style={styles.picture} />
            </View>
            <View style={styles.panel}>
              <SensitiveView>
                <Text style={styles.greeting}>{t('HealthProfile.Hi', { name: firstName })}</Text>
              </SensitiveView>
              <Text accessibilityRole="header" style={styles.title}>
                {title}
              </Text>
              <Text style={styles.text}>{description}</Text>
              <ThemedSubmitButton
                title={ctaText || t('HealthProfile.btnNext')}
                onPress={start}
                buttonStyle={styles.button}
              />
            </View>
          </>
        )}
      </QueryBody>
    </Screen>
  );
}

/**
 * The scene takes the height that the panel leaves, but at least 220. The picture is inset by 10%
 * on each side, so at that minimum it is 176 high. It is positioned absolutely and therefore
 * doesn't affect the height of the scene. `start` and `end` follow the text direction, so the
 * layout also fits Arabic.
 */
const Styles = ({ surface, text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    page: { padding: 0, backgroundColor: surface.surface_primary_light },
    scene: { flexGrow: 1, minHeight: 220 },
    picture: { position: 'absolute', top: '10%', bottom: '10%', start: '10%', end: '10%' },
    panel: {
      alignItems: 'center',
      gap: 12,
      padding: 24,
      paddingTop: 32,
      borderTopStartRadius: 32,
      borderTopEndRadius: 32,
      backgroundColor: surface.surface_card,
    },
    greeting: { ...typography.subhead_bold, color: text.action, textAlign: 'center' },
    title: { ...typography.large_title_bold, color: text.text_heading, textAlign: 'center' },
    text: { ...typography.subhead_regular, color: text.text_body, textAlign: 'center' },
    button: { alignSelf: 'stretch', marginTop: 12 },
  });
