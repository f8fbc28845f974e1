/*
 * Turns the stored answers of a health record into the short texts of a card: the blood group, the
 * risks and the allergies. The views for risks and allergies first let risksOf or allergiesOf sort
 * the record into lists, and stop at a fixed sentence if the patient has stated that there are
 * none. Otherwise the lists become lines, and empty lists leave no line behind.
 */
import { StyleSheet, Text, View } from 'react-native';
import { STATIC_NAME } from '@/base/constants/health';
import { useText, type TextKey } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { joinLabels } from '@/components/visibility/joinLabels';
import type { HealthAnswers } from '../../data/readings';
import { withFactor } from '../../logic/withFactor';
import { allergiesOf, risksOf } from '../logic/answers';
import { AnswerLine, SHOWN } from './AnswerLine';

interface Props {
  record: HealthAnswers;
  /** Gives the text that is shown for a stored answer. */
  words: (text: string) => string;
}

/** A blood group with the sign of its rhesus factor. */
export function BloodGroupCardView({ record: { blood = {} }, words }: Props) {
  const { text, typography } = useTokenizedTheme();
  // A record without blood data gives an empty group and no factor instead of failing here.
  const { bloodGroup = '', rhesusFactor } = blood;
  return (
    <Text style={[typography.large_title_bold, { color: text.text_heading }]}>
      {withFactor(words(bloodGroup), rhesusFactor)}
    </Text>
  );
}

/** Risk factors and surgeries in one line, and below it all that somebody has named besides. */
export function RiskFactorCardView({ record, words }: Props) {
  const t = useText();
  const styles = Styles(useTokenizedTheme());
  const { isNone, lists } = risksOf(record);
  // The other risk factors are kept out of the counted line below. They are shown as they were
  // entered, without passing through words; only their heading does.
  const { riskFactors, pastSurgeries, otherRiskFactors } = lists;
  if (isNone) return <Text style={styles.text}>{t('HealthProfile.noRisks')}</Text>;
  // Translated before counting, so that entries with the same wording count once. Four entries
  // with two alike give a count of 3, and AnswerLine then adds no number of further ones.
  const listed = [...riskFactors, ...pastSurgeries].map(words);
  return (
    <View style={styles.rows}>
      {!!listed.length && <AnswerLine text={joinLabels(...listed)} count={new Set(listed).size} />}
      {!!otherRiskFactors.length && (
        <Text style={styles.text}>
          {`${words(STATIC_NAME.OTHER_FACTORS)}: ${joinLabels(...otherRiskFactors)}`}
        </Text>
      )}
    </View>
  );
}

/**
 * The order here is the order of the lines on the card. The first item of each pair has to be a
 * key of the lists from allergiesOf.
 */
const categories: [list: 'foodAllergies' | 'medicationAllergies' | 'otherAllergies', title: TextKey][] = [
  ['foodAllergies', 'HealthProfile.foodAllergy'],
  ['medicationAllergies', 'HealthProfile.medicationAllergy'],
  ['otherAllergies', 'HealthProfile.otherAllergy'],
];

/** A line for each category in which somebody is allergic to something. */
export function AllergiesCardView({ record, words }: Props) {
  const t = useText();
  const styles = Styles(useTokenizedTheme());
  const { isNone, lists } = allergiesOf(record);
  if (isNone) return <Text style={styles.text}>{t('HealthProfile.noAllergiesKnown')}</Text>;
  return (
    <View style={styles.rows}>
      {categories.map(([name, title]) => {
        // The count is that of the full list, although the text holds only its beginning: with
        // five entries, AnswerLine reports 5 - 3 = 2 more.
        const all = lists[name];
        if (!all.length) return null;
        const first = joinLabels(...all.slice(0, SHOWN).map(words));
        return <AnswerLine key={name} name={t(title)} text={`(${first})`} count={all.length} />;
      })}
    </View>
  );
}

const Styles = ({ text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    rows: { gap: 6 },
    text: { ...typography.content_regular, color: text.text_heading },
  });
