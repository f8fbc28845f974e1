/*
 * Picks the input for one survey question by its type and hands each change to `onAnswer`, while
 * the answer itself stays with the parent and comes back as a prop. Scores return early with their
 * own layout, because only they can show the error for a missing answer. Other types go through a
 * lookup table, with the stars as the fallback.
 */
import type { ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { preventLineBreaks } from '@/base/texts/preventLineBreaks';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { FloatingInputText } from '@/components/fields/FloatingInputText';
import { StarRating } from '@/components/ratings/StarRating';
import { SensitiveView } from '@/platform/analytics/sessionRecording';
import type { NPSQuestion } from '../data/surveys';
import { NPSQuestionType, type SurveyAnswer } from '../logic/survey';
import { NPS_ERROR } from '../shared/rules';
import { NumberRating } from './NumberRating';
import { SurveyOptions } from './SurveyOptions';

interface Props {
  question: NPSQuestion;
  /** The title of the page, which is shown above its first question. */
  pageTitle?: string;
  answer?: SurveyAnswer;
  isMissing: boolean;
  onAnswer: (answer: SurveyAnswer) => void;
}

/** A question of the survey with its input. */
export function SurveyQuestion({ question, pageTitle, answer, isMissing, onAnswer }: Props) {
  const t = useText();
  const styles = Styles(useTokenizedTheme());
  const { questionType, questionTitle, options = [] } = question;
  // The page for the app store has its question title moved to the page, so `questionTitle` is
  // undefined there and the page title labels the stars.
  const label = questionTitle || pageTitle;

  // `isMissing` is one flag for the whole survey, so `!answer` keeps the error away from scores
  // that are already given.
  if (questionType === NPSQuestionType.NUMBER)
    return (
      <View style={styles.question}>
        <NumberRating label={label} answer={answer as number} onClick={onAnswer} />
        {isMissing && !answer && (
          <Text accessibilityRole="alert" style={styles.error}>
            {t(NPS_ERROR.RATING_TO_10_ERROR)}
          </Text>
        )}
      </View>
    );

  // The entries are functions, so that just the chosen input is built. `STAR`, `STORE` and unknown
  // types have no entry and get stars.
  const controls: Record<string, () => ReactNode> = {
    [NPSQuestionType.SINGLE]: () => (
      <SurveyOptions label={label} options={options} answer={answer as string} onChange={onAnswer} />
    ),
    [NPSQuestionType.MULTI]: () => (
      <SurveyOptions options={options} answer={(answer as string[]) ?? []} onChange={onAnswer} />
    ),
    [NPSQuestionType.TEXT]: () => (
      <SensitiveView>
        <FloatingInputText
          title={label}
          textValue={(answer as string) ?? ''}
          onChangeText={onAnswer}
          multiline
        />
      </SensitiveView>
    ),
  };
  const isBlue = questionType === NPSQuestionType.STORE;
  const renderStars = () => (
    <StarRating label={label} answer={answer as number} isBlue={isBlue} onClick={onAnswer} />
  );
  return (
    <View style={styles.question}>
      {!!questionTitle && questionType !== NPSQuestionType.TEXT && (
        <Text style={styles.title}>{preventLineBreaks(questionTitle)}</Text>
      )}
      {(controls[questionType] ?? renderStars)()}
    </View>
  );
}

const Styles = ({ text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    question: { gap: 8 },
    title: { ...typography.content_bold, color: text.text_heading },
    error: { ...typography.content_semibold, color: text.caution_action },
  });
