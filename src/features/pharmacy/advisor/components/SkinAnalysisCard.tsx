/*
 * Draws one skin analysis as a pressable card. The first finding of the report leads: it goes to
 * the ring and picks the word and colour under the title, while later findings can add a line of
 * metrics. A report without findings still gives a full card, with a picture in place of the ring
 * and a general text in place of the result. The card keeps no state of its own.
 */
import { StyleSheet, Text, View } from 'react-native';
import { CommonImages } from '@/base/pictures/commonImages';
import { PharmacyImages } from '@/base/pictures/pharmacyImages';
import { mirroredInRTL } from '@/base/pictures/picture';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { Press } from '@/components/buttons/Press';
import { Graphic } from '@/components/images/Graphic';
import type { SkinReport } from '../data/skinReports';
import { getFeedbackStyle } from '../logic/feedback';
import { formatReportDate } from '../logic/formatReportDate';
import { useFindingName } from '../logic/useFindingName';
import { ScoreRing } from './ScoreRing';

/**
 * Made once when the module loads, so that the cards share one picture.
 */
const arrowIcon = mirroredInRTL(CommonImages.IC_RIGHT_INDICATOR);

/** A skin analysis in the list, with its date and its result. */
export function SkinAnalysisCard({ report, onPress }: { report: SkinReport; onPress: () => void }) {
  const t = useText();
  const theme = useTokenizedTheme();
  const styles = Styles(theme);
  const getFindingName = useFindingName();
  const { summary, createdDate } = report;
  // The order of the findings matters, as none is looked up by name here. Without findings, first
  // is undefined, and getFeedbackStyle falls back to its default style.
  const [first, ...others] = summary.findings ?? [];
  const { label, color } = getFeedbackStyle(first?.feedback);
  // The line needs at least three findings in all. With A, B, C and D, the ring gets A and the
  // line shows B and C. With just A and B, others has one entry and the line is left out.
  const metrics =
    others.length > 1
      ? others.slice(0, 2).map(({ name, value }) => `${getFindingName(name)} (${value})`)
      : [];
  return (
    <Press onPress={onPress} pressedOpacity={0.6} style={styles.card}>
      <Text style={styles.date}>{formatReportDate(createdDate)}</Text>
      <View style={styles.row}>
        {first ? (
          <ScoreRing finding={first} size={48} />
        ) : (
          <Graphic source={PharmacyImages.EMPTY_LIST} style={styles.picture} />
        )}
        <View style={styles.texts}>
          <Text style={styles.title}>{t('skinAi.skinAnalysisReport')}</Text>
          <Text style={[styles.meaning, !!first && { color: color(theme) }]}>
            {first ? label && t(label) : t('skinAi.recommendedProducts')}
          </Text>
          {!!metrics.length && <Text style={styles.metrics}>{metrics.join('  |  ')}</Text>}
        </View>
        <Graphic source={arrowIcon} style={styles.arrow} />
      </View>
    </Press>
  );
}

const Styles = ({ border, surface, text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    card: {
      gap: 12,
      padding: 12,
      borderWidth: 1,
      borderRadius: 16,
      borderColor: border.border_default,
      backgroundColor: surface.surface_card,
    },
    date: {
      ...typography.content_semibold,
      paddingHorizontal: 12,
      paddingVertical: 6,
      borderRadius: 8,
      color: text.text_heading,
      backgroundColor: surface.surface_loyalty_light,
    },
    row: { flexDirection: 'row', alignItems: 'center', gap: 12 },
    picture: { width: 48, height: 48 },
    texts: { flex: 1, gap: 2 },
    title: { ...typography.subhead_bold, color: text.text_heading },
    meaning: { ...typography.content_bold, color: text.text_body },
    metrics: { ...typography.footer_medium, color: text.text_body },
    arrow: { width: 20, height: 20 },
  });
