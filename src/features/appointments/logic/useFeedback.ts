import { useSelector } from 'react-redux';
import { signedInAccount } from '@/base/store/patient';
import { getLocalizedText } from '@/base/texts/text';
import { useScrollToField } from '@/components/fields/useScrollToField';
import { getFeedbackQuestions } from '@/features/surveys/shared/feedback';
import { useFeedbackAnswers } from '@/features/surveys/shared/useFeedbackAnswers';
import { feedbackQuestionnaireSelector } from '@/server/configuration/appConfig';
import { errorToast, successToast } from '@/server/network/toasts';
import { useMutation } from '@/server/network/useMutation';
import { sendRequest } from '@/server/network/wrapper';
import { appointmentStatus, submitPostConsultationFeedback } from '../data/consultations';

const FEEDBACK_TYPE = 'POST_CONSULTATION';

interface About {
  appointmentId: string;
  doctorID: string;
  /** The patient has answered. */
  onDone: () => void;
  /** They don't want to. */
  onSkip?: () => void;
}

/** What a patient thinks of a consultation. */
export function useFeedback({ appointmentId, doctorID, onDone, onSkip = onDone }: About) {
  const questions = getFeedbackQuestions(useSelector(feedbackQuestionnaireSelector));
  const { userId } = useSelector(signedInAccount);
  const feedback = useFeedbackAnswers(questions);
  const way = useScrollToField<string>();

  // If this fails, the patient is merely asked again.
  const noteAsked = () =>
    void sendRequest(appointmentStatus, { params: { appointmentId }, showLoader: false }).catch(() => {});

  const submit = useMutation(async () => {
    if (!feedback.check()) return way.scrollToField(feedback.firstMissing);
    noteAsked();
    const about = { feedbackType: FEEDBACK_TYPE, feedbackFrom: userId, feedbackfor: doctorID };
    try {
      await sendRequest(submitPostConsultationFeedback, {
        params: feedback.answers.map(answer => ({ ...answer, ...about })),
        showLoader: false,
      });
    } catch (error) {
      return errorToast(error);
    }
    successToast(getLocalizedText('PostConsultation.submitFeedback'));
    onDone();
  });

  return {
    ...feedback,
    /** Leads to what is missing. Whatever scrolls the questions has its `scroll`. */
    way,
    submit: () => void submit.mutate(),
    isPending: submit.isPending,
    skip() {
      onSkip();
      noteAsked();
    },
  };
}
