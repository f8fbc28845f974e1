/*
 * Shows one skin analysis in two tabs, the scores and the recommended products, and lets the user
 * share the scores as an image. Everything shown comes from the route's parameters, so the screen
 * requests no report itself. Sharing depends on what is drawn: it opens the tab with the scores,
 * waits for the bars and then captures the view behind the report ref. The score bars and that
 * wait use the same duration.
 */
import { useRef, useState } from 'react';
import { Share, StyleSheet, Text, View, type HostInstance } from 'react-native';
import { analyticsReportsShare } from '@/base/analytics/events/skinAdvisor';
import { delay } from '@/base/helpers/promises';
import { goBackOrHome } from '@/base/navigation/home';
import type { ScreenProps } from '@/base/navigation/routes';
import { CommonImages } from '@/base/pictures/commonImages';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { Tabs } from '@/components/choices/Tabs';
import { WithIconsContainer } from '@/components/headers/WithIconsContainer';
import { Screen } from '@/components/screen/Screen';
import { outgoingFiles } from '@/platform/outgoingFiles';
import { captureView } from '@/platform/viewPicture';
import { useMutation } from '@/server/network/useMutation';
import { HorizontalProgressBar } from '../../components/HorizontalProgressBar';
import { toPairs, ProductPair } from '../../components/ProductPair';
import type { PharmacyProduct } from '../../data/types';
import { getAnalyticsPage } from '../../shared/analyticsContext';
import { useSavedProducts } from '../../shared/useSavedProducts';
import { ScoreRing } from '../components/ScoreRing';
import { getFeedbackStyle } from '../logic/feedback';
import { formatReportDate } from '../logic/formatReportDate';
import { isOverall, findOverall } from '../logic/summary';
import { useFindingName } from '../logic/useFindingName';

/**
 * Used both by the bars and by the wait before the capture. With separate values, the shared image
 * could show bars that are still growing.
 */
const ANIMATION_MS = 700;

type Params = ScreenProps<'SkinHealthView'>['route']['params'];

/** The result of a skin analysis, with the recommended products. */
export function SkinReport({ route: { params } }: ScreenProps<'SkinHealthView'>) {
  const t = useText();
  const styles = Styles(useTokenizedTheme());
  const { summaryData: summary, createdDate } = params;
  // Either list can be absent from a summary. An empty list then stands in, so the code below
  // needs no further checks.
  const [findings, items] = [summary.findings ?? [], summary.items ?? []];
  // A report without findings opens with the products. The value counts only for the first render;
  // after that the tab changes by a press or by sharing.
  const [tab, setTab] = useState<'skin' | 'products'>(findings.length ? 'skin' : 'products');
  // It points to the scores only while their tab is open, because the view isn't mounted beside
  // the products. That is why sharing has to switch the tab before the capture.
  const report = useRef<HostInstance>(null);
  // Undefined if the summary has no overall finding. The ring and its texts are then left out, and
  // the analytics get null as the score.
  const overall = findOverall(summary);
  // The label is the key of a text, not the text itself, and it can be missing. It is therefore
  // checked before each translation.
  const { label } = getFeedbackStyle(overall?.feedback);

  // The event is sent first and isn't awaited, so it also counts a share that the user cancels
  // later. Errors of the sharing itself end in the catch below and don't reach the caller.
  const share = useMutation(async () => {
    const { screen_name, page_type, referrer_page, pellio_category } = getAnalyticsPage(params);
    void analyticsReportsShare({
      screen_name,
      page_type,
      referrer_page,
      pellio_category,
      overall_score: overall?.value ?? null,
      status: label ? t(label) : null,
      value: findings
        .filter(({ name }) => name !== 'overall')
        .map(({ name }) => name)
        .join(','),
      report_name: 'Skin Analysis Report',
    });
    const message = t('SkinAdvisor.shared');
    try {
      // Without findings there are no scores to capture, so only the message is shared and the
      // function ends here.
      if (!findings.length) return void (await Share.share({ message }));
      // The shared image shows the current screen, so wait until the tab is open and the animation of the bars has
      // ended.
      setTab('skin');
      // From the products the bars are mounted anew and start their animation, so the wait is 700
      // + 100 = 800 ms. If the scores were already open, 100 ms are enough. The call still sees
      // the tab of the render in which it started, so setTab above doesn't change this choice.
      await delay(tab === 'skin' ? 100 : ANIMATION_MS + 100);
      const path = await captureView(report);
      await outgoingFiles.offer({ name: 'skin-report.png', type: 'image/png', from: { path } }, message);
    } catch (error) {
      // The user has cancelled, or the device can't share: there is nothing to correct.
      console.log('Error sharing:', error);
    }
  });
  return (
    <Screen
      header={
        <WithIconsContainer
          title={t('skinAi.skinAnalysisReport')}
          handleNavigation={goBackOrHome}
          rightIcon={CommonImages.ICON_SHARE}
          rightIconLabel={t('Header.share')}
          onPressRightIcon={() => void share.mutateAsync()}
        />
      }
      style={styles.page}
    >
      <Tabs
        tabs={[
          { label: t('SkinAdvisor.skin'), value: 'skin' as const },
          { label: t('skinAi.recommendedProducts'), value: 'products' as const },
        ]}
        selectedValue={tab}
        onSelect={setTab}
      />
      {tab === 'products' ? (
        <RecommendedProducts items={items} params={params} />
      ) : (
        <View ref={report} collapsable={false} style={styles.report}>
          {!findings.length && <Text style={styles.text}>{t('SkinAdvisor.noScores')}</Text>}
          {overall && (
            <View style={styles.container}>
              <ScoreRing finding={overall} size={112} />
              <View style={styles.texts}>
                <Text style={styles.meaning}>{label && t(label)}</Text>
                <Text style={styles.text}>{t('SkinAdvisor.meaning')}</Text>
                {!!createdDate && <Text style={styles.text}>{formatReportDate(createdDate)}</Text>}
              </View>
            </View>
          )}
          {findings
            .filter(finding => !isOverall(finding))
            .map(finding => (
              <Metric key={finding.name} finding={finding} />
            ))}
        </View>
      )}
    </Screen>
  );
}

/**
 * One finding with its number and a bar. The bar takes a fraction, so a value of 85 becomes 0.85,
 * which expects values from 0 to 100. The colour follows the feedback, not the value.
 */
function Metric({ finding: { name, value, feedback } }: { finding: Parameters<typeof isOverall>[0] }) {
  const theme = useTokenizedTheme();
  const styles = Styles(theme);
  const getFindingName = useFindingName();
  return (
    <View style={styles.metric}>
      <Text style={styles.name}>{`${getFindingName(name)} (${value})`}</Text>
      <HorizontalProgressBar
        progress={value / 100}
        duration={ANIMATION_MS}
        fillColor={getFeedbackStyle(feedback).color(theme)}
        unfilledColor={theme.colors.neutral_300}
        borderRadius={8}
        height={10}
      />
    </View>
  );
}

/**
 * The saved products are read once here and handed to each pair, so the pairs share one state
 * instead of each keeping its own.
 */
function RecommendedProducts({ items, params }: { items: readonly PharmacyProduct[]; params: Params }) {
  const analyticsContext = { page: getAnalyticsPage(params) };
  const savedProducts = useSavedProducts(analyticsContext);
  return toPairs(items).map(pair => (
    <ProductPair
      key={pair.id}
      products={pair.products}
      analyticsContext={analyticsContext}
      savedProducts={savedProducts}
    />
  ));
}

/**
 * The texts beside the ring need at least 160. With a ring of 112 and the gap of 16, a row
 * narrower than 288 moves them below the ring.
 */
const Styles = ({ border, surface, text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    page: { gap: 16 },
    // Without a background, the shared image would show black text on black.
    report: { gap: 8, backgroundColor: surface.surface_card },
    container: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: 16, paddingVertical: 8 },
    texts: { flex: 1, minWidth: 160, gap: 4 },
    meaning: { ...typography.title_bold, color: text.text_heading },
    text: { ...typography.content_regular, color: text.text_body },
    metric: {
      minHeight: 70,
      gap: 10,
      padding: 12,
      borderWidth: 1,
      borderRadius: 8,
      borderColor: border.border_default,
    },
    name: { ...typography.content_bold, color: text.text_heading },
  });
