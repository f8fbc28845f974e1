import { useState } from 'react';
import { useRestorableState } from '@/base/navigation/useRestorableState';
import { emptyAnswers, FeedbackQuestionType, isMissing, type FeedbackQuestion } from './feedback';

/** What somebody answers. `known` is what they have answered before. */
export function useFeedbackAnswers(
  questions: readonly FeedbackQuestion[],
  known: Record<number, string | number | undefined> = {},
) {
  const [given, setGiven] = useRestorableState('feedback', known);
  const [showsMissing, setShowsMissing] = useState(false);
  const answers = emptyAnswers(questions).map((empty, index) => {
    const value = given[index];
    if (value === undefined) return empty;
    const field = questions[index]!.type === FeedbackQuestionType.text ? 'comments' : 'rating';
    return { ...empty, [field]: value };
  });
  return {
    questions,
    answers,
    /** Something differs from what was answered before. */
    isChanged: questions.some((_, index) => (given[index] || '') !== (known[index] || '')),
    /** The place of the first question that has to be answered, for `useScrollToField`. */
    firstMissing: `${answers.findIndex(isMissing)}`,
    isMissingAt: (index: number) => showsMissing && isMissing(answers[index]!),
    answer: (index: number, value: string | number) => setGiven(before => ({ ...before, [index]: value })),
    /** Whether they can be sent. From now on it shows what is missing. */
    check() {
      setShowsMissing(true);
      return !answers.some(isMissing);
    },
  };
}
