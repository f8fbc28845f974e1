/*
 * Loads the slides, lets the user page through them, and then replaces the screen with the tabs.
 * The query supplies the slides, usePages keeps the current page, and both the main button and the
 * skip button end in navigateNextScreen. So does an effect when loading fails or yields nothing,
 * because the screen would then have no button to leave it. The Saudi market gets a different
 * button and a separate flag for having seen the slides.
 */
import { useEffect } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { SafeAreaView } from 'react-native-safe-area-context';
import { useDispatch, useSelector } from 'react-redux';
import { setUserProprtyFunc } from '@/base/analytics/user';
import { SHORT_TIMEOUT_MS } from '@/base/helpers/promises';
import { navigationRef } from '@/base/navigation/ref';
import { usePreloadedScreens } from '@/base/navigation/usePreloadedScreens';
import { CommonImages } from '@/base/pictures/commonImages';
import { isSaudiMarket } from '@/base/store/market';
import { userPreferencesCreators } from '@/base/store/slices/userPreferences';
import { isRTL } from '@/base/texts/language';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { renderAutomationIDs } from '@/components/automation/ids';
import { ZekoAutomationIds } from '@/components/automation/zekoIds';
import { Press } from '@/components/buttons/Press';
import { ThemedSubmitButton } from '@/components/buttons/ThemedSubmitButton';
import { Graphic } from '@/components/images/Graphic';
import { StatusBarLocal } from '@/components/screen/statusBars';
import { getOnboadingDataCMS } from '@/features/person/data/onboarding';
import { sendRequest } from '@/server/network/sendRequest';
import { useQuery } from '@/server/network/useQuery';
import { NextCircularButton } from '../components/NextCircularButton';
import { Slides, type Slide } from '../components/Slides';
import { SLIDES_BLOCK_ID } from '../logic/startMarket';
import { usePages } from '../logic/usePages';

async function readSlides(block: string) {
  // The short timeout turns a request without an answer into an error, after which the screen
  // moves on to the tabs.
  const { data } = await sendRequest(getOnboadingDataCMS, {
    params: block,
    showLoader: true,
    timeoutMs: SHORT_TIMEOUT_MS,
  });
  // An answer without a template counts as an empty list, which the screen treats like a failure.
  return (data as { template?: Slide[] } | undefined)?.template ?? [];
}

/** Shows a few slides about the app. The tabs open after the last slide, or if the user skips them or none exist. */
export function OnBoarding() {
  const t = useText();
  const styles = OnBoardingStyles(useTokenizedTheme());
  const dispatch = useDispatch();
  const isSaudi = useSelector(isSaudiMarket);
  const { data, error } = useQuery(SLIDES_BLOCK_ID, readSlides);
  const slides = data ?? [];
  const pages = usePages(slides.length);
  // Pages count from 0: with three slides, page 2 is the last. While nothing is loaded the
  // comparison is with -1, so no page counts as the last.
  const isLast = pages.page === slides.length - 1;

  function navigateNextScreen() {
    const { setKSAOnboardingDisplayed, setOnboardingDisplayed } = userPreferencesCreators;
    // Each market has its own flag, so seeing the slides in one doesn't mark them as seen in the
    // other.
    dispatch(isSaudi ? setKSAOnboardingDisplayed(true) : setOnboardingDisplayed(true));
    // A reset leaves the tabs as the sole route, so going back can't return to the slides.
    navigationRef.reset({ index: 0, routes: [{ name: 'TabBar' }] });
  }
  function scrollTo() {
    // Presses are ignored until the slide has arrived. Otherwise a quick double press could pass
    // over a slide or open the tabs too early.
    if (!pages.hasArrived()) return;
    if (isLast) navigateNextScreen();
    else pages.showNextPage();
  }

  useEffect(() => void setUserProprtyFunc(), []);
  usePreloadedScreens('TabBar');
  // During loading, data is undefined and its length doesn't equal 0, so the screen waits instead
  // of leaving.
  const hasNoSlides = !!error || data?.length === 0;
  useEffect(() => {
    if (hasNoSlides) navigateNextScreen();
  }, [hasNoSlides]);

  // The circular button's percentage includes the current slide: with four slides it is 25, 50, 75
  // and 100. Skip is missing on the last slide, where the main button does the same.
  return (
    <SafeAreaView style={styles.frame}>
      <StatusBarLocal />
      <View style={styles.header}>
        <Graphic
          source={isRTL() ? CommonImages.HEADER_LOGO_PELLIO_AR : CommonImages.HEADER_LOGO_PELLIO}
          style={styles.logo}
          accessibilityLabel="Pellio"
        />
        {slides.length > 0 && !isLast && (
          <Press
            onPress={navigateNextScreen}
            pressedOpacity={0.6}
            {...renderAutomationIDs(ZekoAutomationIds.ZEKO_ONBOARDING.SKIP_BUTTON)}
          >
            <Text style={styles.skip}>{t('NPS.skip')}</Text>
          </Press>
        )}
      </View>
      {slides.length > 0 && (
        <>
          <Slides slides={slides} pages={pages} />
          {isSaudi ? (
            <View style={styles.submit}>
              <ThemedSubmitButton title={t('CompleteProfile.Continue')} onPress={scrollTo} />
            </View>
          ) : (
            <NextCircularButton
              percentage={((pages.page + 1) * 100) / slides.length}
              scrollTo={scrollTo}
              style={styles.next}
            />
          )}
        </>
      )}
    </SafeAreaView>
  );
}

const OnBoardingStyles = ({ surface, text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    frame: { flex: 1, backgroundColor: surface.surface_card },
    header: {
      flexDirection: 'row',
      alignItems: 'center',
      justifyContent: 'space-between',
      paddingTop: 20,
      paddingHorizontal: 20,
    },
    logo: { width: 111, height: 43 },
    skip: { ...typography.headline_bold, color: text.action },
    submit: { padding: 16 },
    next: { marginTop: 12, marginBottom: 30 },
  });
