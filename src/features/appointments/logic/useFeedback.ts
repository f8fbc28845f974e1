import { useSelector } from 'react-redux';
import { signedInAccount } from '@/base/store/patient';
import { getLocalizedText } from '@/base/texts/text';
import { useScrollToField } from '@/components/fields/useScrollToField';
import { getFeedbackQuestions } from '@/features/surveys/shared/feedback';
import { useFeedbackAnswers } from '@/features/surveys/shared/useFeedbackAnswers';
import { feedbackQuestionnaireSelector } from '@/server/configuration/appConfig';
import { sendRequest } from '@/server/network/sendRequest';
import { errorToast, successToast } from '@/server/network/toasts';
import { useMutation } from '@/server/network/useMutation';
import { appointmentStatus, submitPostConsultationFeedback } from '../data/consultations';

const FEEDBACK_TYPE = 'POST_CONSULTATION';

interface FeedbackParams {
  appointmentId: string;
  doctorID: string;
  /** Called when the patient has answered. */
  onDone: () => void;
  /** Called when the patient doesn't want to answer. */
  onSkip?: () => void;
}

/** The questions about a consultation, and the patient's answers. */
export function useFeedback({ appointmentId, doctorID, onDone, onSkip = onDone }: FeedbackParams) {
  const questions = getFeedbackQuestions(useSelector(feedbackQuestionnaireSelector));
  const { userId } = useSelector(signedInAccount);
  const feedback = useFeedbackAnswers(questions);
  const fieldScroll = useScrollToField<string>();

  // If this request fails, the patient is just asked again later.
  const markAsAsked = () =>
    void sendRequest(appointmentStatus, { params: { appointmentId }, showLoader: false }).catch(() => {});

  const submit = useMutation(async () => {
    if (!feedback.check()) return fieldScroll.scrollToField(feedback.firstMissing);
    markAsAsked();
    const context = { feedbackType: FEEDBACK_TYPE, feedbackFrom: userId, feedbackfor: doctorID };
    try {
      await sendRequest(submitPostConsultationFeedback, {
        params: feedback.answers.map(answer => ({ ...answer, ...context })),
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
    /** Scrolls to a missing answer. Pass its `scroll` to the component that scrolls the questions. */
    fieldScroll,
    submit: () => void submit.mutateAsync(),
    isPending: submit.isPending,
    skip() {
      onSkip();
      markAsAsked();
    },
  };
}
