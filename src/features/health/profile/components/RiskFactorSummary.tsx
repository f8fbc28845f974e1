import { Text, View } from 'react-native';
import { STATIC_NAME } from '@/base/constants/health';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme } from '@/base/theme/tokenized';
import { contentOf, wordsIn, type Questions } from '../../logic/questions';
import type { Risks } from '../logic/answers';
import { AnswerRow } from './AnswerRow';

interface Props {
  questions: Questions;
  value: Risks;
}

/** What somebody has said about risks, with the surgeries and whatever else they have written under their names. */
export function RiskFactorSummary({ questions, value: { isNone, lists } }: Props) {
  const t = useText();
  const { text, typography } = useTokenizedTheme();
  const words = wordsIn(questions);
  const options = contentOf(questions, STATIC_NAME.RFs).values;
  const written: Record<string, readonly string[]> = {
    [STATIC_NAME.PAST_SURGERIES]: lists.pastSurgeries,
    [STATIC_NAME.OTHER_FACTORS]: lists.otherRiskFactors,
  };
  const completed = Object.keys(written).filter(name => written[name]!.length);
  if (isNone) {
    const { url } = contentOf(questions, STATIC_NAME.NO_RISK);
    return <AnswerRow picture={url} name={t('HealthProfile.noRisks')} isBold />;
  }
  return (
    <View>
      {[...lists.riskFactors, ...completed].map(name => (
        <AnswerRow
          key={name}
          picture={options.find(option => option.text === name)?.imageURL}
          name={words(name)}
          isBold
        >
          {written[name]?.map(answer => (
            <Text key={answer} style={[typography.content_regular, { color: text.text_body }]}>
              {answer}
            </Text>
          ))}
        </AnswerRow>
      ))}
    </View>
  );
}
