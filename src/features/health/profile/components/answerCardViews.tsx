/*
 * Draws what the cards for blood group, risks and allergies contain once there are answers. The
 * stored record first goes through `risksOf` or `allergiesOf`, which remove repeated entries and
 * decide whether "none" applies, and only then are the answers translated and joined. What users
 * have written in `otherRiskFactors` is shown untranslated.
 */
import { StyleSheet, Text, View } from 'react-native';
import { STATIC_NAME } from '@/base/constants/health';
import { useText, type TextKey } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { joinLabels } from '@/components/visibility/joinLabels';
import type { HealthAnswers } from '../../data/readings';
import { formatBloodGroup } from '../../logic/formatBloodGroup';
import { allergiesOf, risksOf } from '../logic/answers';
import { AnswerLine, MAX_VISIBLE_ANSWERS } from './AnswerLine';

interface Props {
  record: HealthAnswers;
  /** Returns the text that is shown for a stored answer. */
  translate: (text: string) => string;
}

/** A blood group with its rhesus factor. */
export function BloodGroupCardView({ record: { blood = {} }, translate }: Props) {
  const { text, typography } = useTokenizedTheme();
  // A missing blood group becomes an empty text, so `translate` still gets a string.
  const { bloodGroup = '', rhesusFactor } = blood;
  return (
    <Text style={[typography.large_title_bold, { color: text.text_heading }]}>
      {formatBloodGroup(translate(bloodGroup), rhesusFactor)}
    </Text>
  );
}

/** Risk factors and surgeries in one line, and below them the risks that the user has described. */
export function RiskFactorCardView({ record, translate }: Props) {
  const t = useText();
  const styles = Styles(useTokenizedTheme());
  // `isNone` is true only if all three lists are empty. A record with `noRisk` and one surgery
  // therefore shows the surgery.
  const { isNone, lists } = risksOf(record);
  const { riskFactors, pastSurgeries, otherRiskFactors } = lists;
  if (isNone) return <Text style={styles.text}>{t('HealthProfile.noRisks')}</Text>;
  // Different stored answers can have the same translation, so the count below uses distinct
  // labels: three labels of which two are equal count as 2.
  const labels = [...riskFactors, ...pastSurgeries].map(translate);
  return (
    <View style={styles.rows}>
      {!!labels.length && <AnswerLine text={joinLabels(...labels)} count={new Set(labels).size} />}
      {!!otherRiskFactors.length && (
        <Text style={styles.text}>
          {`${translate(STATIC_NAME.OTHER_FACTORS)}: ${joinLabels(...otherRiskFactors)}`}
        </Text>
      )}
    </View>
  );
}

/**
 * The order here is the order of the lines on the card.
 */
const categories: [list: 'foodAllergies' | 'medicationAllergies' | 'otherAllergies', title: TextKey][] = [
  ['foodAllergies', 'HealthProfile.foodAllergy'],
  ['medicationAllergies', 'HealthProfile.medicationAllergy'],
  ['otherAllergies', 'HealthProfile.otherAllergy'],
];

/** One line for each category in which the patient has an allergy. */
export function AllergiesCardView({ record, translate }: Props) {
  const t = useText();
  const styles = Styles(useTokenizedTheme());
  const { isNone, lists } = allergiesOf(record);
  if (isNone) return <Text style={styles.text}>{t('HealthProfile.noAllergiesKnown')}</Text>;
  return (
    <View style={styles.rows}>
      {categories.map(([name, title]) => {
        const all = lists[name];
        if (!all.length) return null;
        // Only the first answers are named, but `count` below gets the length of the whole list,
        // so it can exceed the number of names in the brackets.
        const first = joinLabels(...all.slice(0, MAX_VISIBLE_ANSWERS).map(translate));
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
