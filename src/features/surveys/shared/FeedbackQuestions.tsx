/*
 * Renders the questions about a visit, each with the input for its type, and shows an error below
 * the ones that `feedback.isMissingAt` reports. The component holds no answers: it reads them from
 * `feedback` by the question's index, and each input reports its new value through `onAnswer` to
 * `feedback.answer` with that index. `questions` and `answers` must therefore have the same order
 * and length.
 */
import { StyleSheet, Text, View } from 'react-native';
import { CommonImages } from '@/base/pictures/commonImages';
import { preventLineBreaks } from '@/base/texts/preventLineBreaks';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { AutomationIds } from '@/components/automation/automationIds';
import { renderAutomationIDs } from '@/components/automation/ids';
import { VisitAutomationIds } from '@/components/automation/visitIds';
import { Press } from '@/components/buttons/Press';
import { RadioGroup } from '@/components/choices/RadioGroup';
import { FieldInput } from '@/components/fields/FieldInput';
import type { useScrollToField } from '@/components/fields/useScrollToField';
import { Graphic } from '@/components/images/Graphic';
import { StarRating } from '@/components/ratings/StarRating';
import { SensitiveView } from '@/platform/analytics/sessionRecording';
import type { FeedbackQuestion } from './feedback';
import type { useFeedbackAnswers } from './useFeedbackAnswers';

interface Props {
  question: FeedbackQuestion;
  /**
   * 0 until the user chooses, when it comes from `createEmptyAnswers`, and undefined for a text
   * question.
   */
  rating?: number;
  comments?: string;
  /**
   * `NumberRating` passes the chosen number, and `FreeText` its whole text after each change.
   */
  onAnswer: (value: string | number) => void;
}

const ids = AutomationIds.POST_CONSULTATION;

/** The inputs by the type of the question. */
const inputs = {
  // `maxValue` is the number of stars here, the highest number in `NumberRating` and the character
  // limit in `FreeText`.
  star: ({ question, rating, onAnswer }: Props) => (
    <StarRating label={question.description} count={question.maxValue} answer={rating} onClick={onAnswer} />
  ),
  number: NumberRating,
  text: FreeText,
};

/**
 * `inputs` above can refer to this function before its definition because function declarations
 * are hoisted; as a `const` arrow function it would throw when the module loads.
 */
function NumberRating({ question, rating, onAnswer }: Props) {
  const styles = Styles(useTokenizedTheme());
  // A `maxValue` of 10 gives 1 to 10, which the width of 20% lays out as two rows of five. A
  // rating of 0 matches none of them, so nothing is checked at first.
  const numbers = Array.from({ length: question.maxValue }, (_, index) => index + 1);
  return (
    <RadioGroup accessibilityLabel={question.description} style={styles.numbers}>
      {numbers.map(number => (
        <Press
          key={number}
          accessibilityRole="radio"
          accessibilityLabel={`${number}`}
          aria-checked={rating === number}
          onPress={() => onAnswer(number)}
          pressedOpacity={0.6}
          style={[styles.number, rating === number && styles.chosen]}
          {...renderAutomationIDs(ids.RATING)}
        >
          <Text
            style={[styles.digit, rating === number && styles.chosenDigit]}
            {...renderAutomationIDs(VisitAutomationIds.FEEDBACK.NUMBER)}
          >
            {number}
          </Text>
        </Press>
      ))}
    </RadioGroup>
  );
}

/**
 * The field shows `comments`, so the parent must store each change for the typed text to remain.
 * `getFeedbackQuestions` sets a limit of 100 characters if the configuration has none.
 */
function FreeText({ question, comments, onAnswer }: Props) {
  const t = useText();
  const theme = useTokenizedTheme();
  const styles = Styles(theme);
  return (
    <SensitiveView>
      <FieldInput
        multiline
        accessibilityLabel={question.description}
        placeholder={t('PostConsultation.TypeHere')}
        placeholderTextColor={theme.text.text_placeholder}
        maxLength={question.maxValue}
        value={comments}
        onChangeText={onAnswer}
        style={styles.input}
      />
    </SensitiveView>
  );
}

interface QuestionsProps {
  feedback: ReturnType<typeof useFeedbackAnswers>;
  /** From `useScrollToField`, for a screen that scrolls to the first missing answer. */
  getFieldProps?: ReturnType<typeof useScrollToField<string>>['getFieldProps'];
}

/** The questions about a visit. Questions without a required answer show an error. */
export function FeedbackQuestions({ feedback, getFieldProps }: QuestionsProps) {
  const t = useText();
  const styles = Styles(useTokenizedTheme());
  return feedback.questions.map((question, index) => {
    // The components come from the module-level `inputs`, so their identity is the same in each
    // render. If they were created here, React would mount a new field after each change and the
    // focus would be lost.
    const AnswerInput = inputs[question.type];
    // Matched by index, not by `id`, because `getFeedbackQuestions` gives an empty `id` to a
    // question whose configuration has none, and several could share it.
    const { rating, comments } = feedback.answers[index]!;
    // The fallback for a question whose configuration has no `illustration`; without it the alert
    // would be an icon alone.
    const defaultError = t(
      question.type === 'star'
        ? 'PostConsultation.Pleaserateyourexperience'
        : 'PostConsultation.PleaseRateYourRecommandation',
    );
    return (
      <View key={index} style={styles.question} {...getFieldProps?.(`${index}`)}>
        <Text style={styles.description} {...renderAutomationIDs(VisitAutomationIds.FEEDBACK.QUESTION)}>
          {preventLineBreaks(question.description)}
          {question.type === 'text' && (
            <Text style={styles.optional}>{` ${t('PostConsultation.Optional')}`}</Text>
          )}
        </Text>
        <AnswerInput
          question={question}
          rating={rating}
          comments={comments}
          onAnswer={value => feedback.answer(index, value)}
        />
        {feedback.isMissingAt(index) && (
          <View accessibilityRole="alert" style={styles.missing}>
            <Graphic
              source={CommonImages.INFO_RED}
              style={styles.icon}
              {...renderAutomationIDs(ids.ICON_ERROR)}
            />
            <Text style={styles.missingText}>{preventLineBreaks(question.illustration) || defaultError}</Text>
          </View>
        )}
      </View>
    );
  });
}

const Styles = ({ border, surface, text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    question: { gap: 8, paddingVertical: 16, borderBottomWidth: 1, borderBottomColor: border.border_default },
    description: { ...typography.subhead_bold, color: text.text_heading },
    optional: { ...typography.content_regular, color: text.text_body },
    // Five numbers in a row: in a single row the highest numbers would be outside of the screen.
    numbers: { flexDirection: 'row', flexWrap: 'wrap' },
    number: { width: '20%', minHeight: 44, alignItems: 'center', justifyContent: 'center', borderRadius: 8 },
    chosen: { backgroundColor: surface.surface_primary },
    digit: { ...typography.subhead_bold, color: text.text_body },
    chosenDigit: { color: text.button_action },
    input: {
      ...typography.subhead_regular,
      textAlign: 'start',
      height: 110,
      padding: 12,
      borderWidth: 1,
      borderRadius: 8,
      borderColor: border.border_default,
      color: text.text_heading,
      textAlignVertical: 'top',
    },
    missing: { flexDirection: 'row', alignItems: 'center', gap: 8 },
    icon: { width: 16, height: 16 },
    missingText: { ...typography.content_regular, flex: 1, color: text.caution_action },
  });
