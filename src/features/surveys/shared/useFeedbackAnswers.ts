import { useState } from 'react';
import { useRestorableState } from '@/base/navigation/useRestorableState';
import { createEmptyAnswers, FeedbackQuestionType, isMissing, type FeedbackQuestion } from './feedback';

/** The user's answers to the questions about a visit. `previousAnswers` are the user's answers from before. */
export function useFeedbackAnswers(
  questions: readonly FeedbackQuestion[],
  previousAnswers: Record<number, string | number | undefined> = {},
) {
  const [values, setValues] = useRestorableState('feedback', previousAnswers);
  const [showsMissing, setShowsMissing] = useState(false);
  const answers = createEmptyAnswers(questions).map((empty, index) => {
    const value = values[index];
    if (value === undefined) return empty;
    const field = questions[index]!.type === FeedbackQuestionType.text ? 'comments' : 'rating';
    return { ...empty, [field]: value };
  });
  return {
    questions,
    answers,
    /** Whether an answer differs from the previous ones. */
    isChanged: questions.some((_, index) => (values[index] || '') !== (previousAnswers[index] || '')),
    /** The index of the first question without a required answer, for `useScrollToField`. */
    firstMissing: `${answers.findIndex(isMissing)}`,
    isMissingAt: (index: number) => showsMissing && isMissing(answers[index]!),
    answer: (index: number, value: string | number) =>
      setValues(previous => ({ ...previous, [index]: value })),
    /** Returns whether the answers can be sent. From then on missing answers are marked. */
    check() {
      setShowsMissing(true);
      return !answers.some(isMissing);
    },
  };
}
