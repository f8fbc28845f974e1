import { useState } from 'react';
import { useSelector } from 'react-redux';
import type { RootState } from '@/base/store/state';
import { getLocalizedText } from '@/base/texts/text';
import { feedbackQuestionnaireSelector } from '@/server/configuration/appConfig';
import { failureToast, successToast } from '@/server/network/toasts';
import { useAct } from '@/server/network/useAct';
import { ask } from '@/server/network/wrapper';
import { appointmentStatus, submitPostConsultationFeedback } from '../data/consultations';
import { emptyAnswers, FeedbackQuestionType, isMissing, questionsOf } from './feedback';

const FEEDBACK_TYPE = 'POST_CONSULTATION';

interface About {
  appointmentId: string;
  doctorID: string;
  /** The patient has answered, or doesn't want to. */
  onDone: () => void;
}

/** What a patient thinks of a consultation. */
export function useFeedback({ appointmentId, doctorID, onDone }: About) {
  const questions = questionsOf(useSelector(feedbackQuestionnaireSelector));
  const userId = useSelector((state: RootState) => state.userReducer.loggedInUser.userId);
  const [given, setGiven] = useState<Record<number, string | number>>({});
  const [showsMissing, setShowsMissing] = useState(false);
  const answers = emptyAnswers(questions).map((empty, index) => {
    const value = given[index];
    if (value === undefined) return empty;
    const field = questions[index]!.type === FeedbackQuestionType.text ? 'comments' : 'rating';
    return { ...empty, [field]: value };
  });

  // It only keeps the patient from being asked again.
  const noteAsked = () =>
    void ask(appointmentStatus, { params: { appointmentId }, showLoader: false }).catch(() => {});

  const submit = useAct(async () => {
    setShowsMissing(true);
    if (answers.some(isMissing)) return;
    noteAsked();
    const about = { feedbackType: FEEDBACK_TYPE, feedbackFrom: userId, feedbackfor: doctorID };
    try {
      await ask(submitPostConsultationFeedback, {
        params: answers.map(answer => ({ ...answer, ...about })),
        showLoader: false,
      });
    } catch (error) {
      return failureToast(error);
    }
    successToast(getLocalizedText('PostConsultation.submitFeedback'));
    onDone();
  });

  return {
    questions,
    answers,
    isMissingAt: (index: number) => showsMissing && isMissing(answers[index]!),
    answer: (index: number, value: string | number) => setGiven(known => ({ ...known, [index]: value })),
    submit: () => void submit.run(),
    isActing: submit.isActing,
    skip() {
      onDone();
      noteAsked();
    },
  };
}
