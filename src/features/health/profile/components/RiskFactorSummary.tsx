/*
 * Lists the chosen risks as rows, each with the picture and the translated name of its option.
 * Ordinary risks come first, followed by the options that have texts from the user, with these
 * texts beneath. If the patient has stated that there are no risks, a single row says so instead.
 */
import { Text, View } from 'react-native';
import { STATIC_NAME } from '@/base/constants/health';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme } from '@/base/theme/tokenized';
import { contentOf, createAnswerTranslator, type Questions } from '../../logic/questions';
import type { Risks } from '../logic/answers';
import { AnswerRow } from './AnswerRow';

interface Props {
  questions: Questions;
  value: Risks;
}

/** The patient's answers about risks. Surgeries and other texts that the user has written are below their options. */
export function RiskFactorSummary({ questions, value: { isNone, lists } }: Props) {
  const t = useText();
  const { text, typography } = useTokenizedTheme();
  const translate = createAnswerTranslator(questions);
  const options = contentOf(questions, STATIC_NAME.RFs).values;
  // The type allows any name as a key, so the rows can look up ordinary risks here too. They find
  // nothing and get no texts.
  const freeTexts: Record<string, readonly string[]> = {
    [STATIC_NAME.PAST_SURGERIES]: lists.pastSurgeries,
    [STATIC_NAME.OTHER_FACTORS]: lists.otherRiskFactors,
  };
  // Options without texts get no row. With one surgery and no other factors, only the row for
  // surgeries is added.
  const optionsWithTexts = Object.keys(freeTexts).filter(name => freeTexts[name]!.length);
  // Tested before the lists are used, because they can still contain entries from before "none"
  // was chosen.
  if (isNone) {
    const { url } = contentOf(questions, STATIC_NAME.NO_RISK);
    return <AnswerRow picture={url} name={t('HealthProfile.noRisks')} isBold />;
  }
  return (
    <View>
      {[...lists.riskFactors, ...optionsWithTexts].map(name => (
        <AnswerRow
          key={name}
          picture={options.find(option => option.text === name)?.imageURL}
          name={translate(name)}
          isBold
        >
          {freeTexts[name]?.map(answer => (
            <Text key={answer} style={[typography.content_regular, { color: text.text_body }]}>
              {answer}
            </Text>
          ))}
        </AnswerRow>
      ))}
    </View>
  );
}
