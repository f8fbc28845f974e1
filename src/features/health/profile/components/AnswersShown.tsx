import { StyleSheet, Text, View } from 'react-native';
import { STATIC_NAME } from '@/base/constants/health';
import { useText, type TextKey } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { inOneBreath } from '@/components/visibility/inOneBreath';
import type { HealthAnswers } from '../../data/readings';
import { withFactor } from '../../logic/withFactor';

interface Props {
  record: HealthAnswers;
  /** Gives the text that is shown for a stored answer. */
  words: (text: string) => string;
}

/** A blood group with the sign of its rhesus factor. */
export function BloodGroupCardView({ record: { blood = {} }, words }: Props) {
  const { text, typography } = useTokenizedTheme();
  const { bloodGroup = '', rhesusFactor } = blood;
  return (
    <Text style={[typography.large_title_bold, { color: text.text_heading }]}>
      {withFactor(words(bloodGroup), rhesusFactor)}
    </Text>
  );
}

/** How many answers a card shows. */
const SHOWN = 3;

/** Risk factors, surgeries and what else somebody has named, in one line. */
export function RiskFactorCardView({ record, words }: Props) {
  const t = useText();
  const styles = Styles(useTokenizedTheme());
  const { riskFactors = [], pastSurgeries = [], otherRiskFactors = [], noRisk } = record;
  if (noRisk) return <Text style={styles.text}>{t('HealthProfile.noRisks')}</Text>;
  const listed = [...riskFactors, ...pastSurgeries].map(words);
  const others = otherRiskFactors.length
    ? [`${words(STATIC_NAME.OTHER_FACTORS)}(${inOneBreath(...otherRiskFactors)})`]
    : [];
  const further = new Set([...riskFactors, ...pastSurgeries, ...otherRiskFactors]).size - SHOWN;
  return (
    <View style={styles.row}>
      <Text numberOfLines={1} style={[styles.text, styles.list]}>
        {inOneBreath(...listed, ...others)}
      </Text>
      {further > 0 && <Text style={styles.more}>{t('HealthProfile.more', { count: further })}</Text>}
    </View>
  );
}

const categories: [list: 'foodAllergies' | 'medicationAllergies' | 'otherAllergies', title: TextKey][] = [
  ['foodAllergies', 'HealthProfile.foodAllergy'],
  ['medicationAllergies', 'HealthProfile.medicationAllergy'],
  ['otherAllergies', 'HealthProfile.otherAllergy'],
];

/** A line for each category in which somebody is allergic to something. */
export function AllergiesCardView({ record, words }: Props) {
  const t = useText();
  const styles = Styles(useTokenizedTheme());
  if (record.noAllergy) return <Text style={styles.text}>{t('HealthProfile.noAllergiesKnown')}</Text>;
  return (
    <View style={styles.rows}>
      {categories.map(([name, title]) => {
        const all = record[name] ?? [];
        if (!all.length) return null;
        const further = all.length - SHOWN;
        return (
          <View key={name} style={styles.row}>
            <Text style={styles.name}>{t(title)}</Text>
            <Text numberOfLines={1} style={[styles.text, styles.list]}>
              {`(${inOneBreath(...all.slice(0, SHOWN).map(words))})`}
            </Text>
            {further > 0 && <Text style={styles.more}>{t('HealthProfile.more', { count: further })}</Text>}
          </View>
        );
      })}
    </View>
  );
}

const Styles = ({ text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    rows: { gap: 6 },
    row: { flexDirection: 'row', alignItems: 'center', gap: 6 },
    // The name is never cut, only the list beside it.
    name: { ...typography.content_bold, flexShrink: 0, color: text.text_heading },
    text: { ...typography.content_regular, color: text.text_heading },
    list: { flexShrink: 1 },
    more: { ...typography.content_bold, flexShrink: 0, color: text.text_body },
  });
