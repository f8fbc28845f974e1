/*
 * Asks the questions about a visit and sends the answers, as new ones or as a change to earlier
 * ones. The answers live in useFeedbackAnswers, which starts from the earlier answers and also
 * tells what is missing or changed. Submitting runs in a fixed order: check, send, mark as sent,
 * toast, leave. While it runs, the button is disabled and a cover is shown.
 */
import { useNavigation } from '@react-navigation/native';
import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { useSelector } from 'react-redux';
import { goBackOrHome } from '@/base/navigation/home';
import { signedInAccount } from '@/base/store/patient';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { HomecareAutomationIds } from '@/components/automation/homecareIds';
import { renderAutomationIDs } from '@/components/automation/ids';
import { ThemedSubmitButton } from '@/components/buttons/ThemedSubmitButton';
import { LeaveConfirmation } from '@/components/dialogs/LeaveConfirmation';
import type { useScrollToField } from '@/components/fields/useScrollToField';
import { FeedbackQuestions } from '@/features/surveys/shared/FeedbackQuestions';
import { useFeedbackAnswers } from '@/features/surveys/shared/useFeedbackAnswers';
import { sendRequest } from '@/server/network/sendRequest';
import { successToast } from '@/server/network/toasts';
import { useMutation } from '@/server/network/useMutation';
import { BookingSummary } from '../../components/BookingSummary';
import { BusyCover } from '../../components/BusyCover';
import { postFeedbackQuestionaire, UpdateFeedbackQuestionaire } from '../../data/feedback';
import { careErrorToast } from '../../logic/careErrors';
import type { AskedFeedback } from '../logic/readFeedback';

const { HC_FEEDBACK } = HomecareAutomationIds;

interface Props {
  /**
   * Never null: the caller has to deal with a patient who has no visit to ask about.
   */
  feedbackRequest: AskedFeedback;
  /** Scrolls to answers that are missing. */
  fieldScroller: ReturnType<typeof useScrollToField<string>>;
}

/** The questions about a visit. A patient who has answered them before can change the answers. */
export function FeedbackForm({
  feedbackRequest: { booking, questions, earlierAnswers },
  fieldScroller,
}: Props) {
  const t = useText();
  const styles = Styles(useTokenizedTheme());
  const { isFocused } = useNavigation();
  const { userId } = useSelector(signedInAccount);
  const feedback = useFeedbackAnswers(questions, earlierAnswers);
  // One earlier answer is enough to make this an update. A rating of 0 or an empty text counts
  // too, since only undefined means unanswered.
  const isAnswered = earlierAnswers.some(answer => answer !== undefined);
  const [isSent, setIsSent] = useState(false);
  const submit = useMutation(async () => {
    // Nothing is sent while an answer is missing; the form scrolls to the first gap instead.
    if (!feedback.check()) return fieldScroller.scrollToField(feedback.firstMissing);
    const params = { feedbackFrom: userId, feedbackfor: booking.bookingId, answers: feedback.answers };
    try {
      await sendRequest(isAnswered ? UpdateFeedbackQuestionaire : postFeedbackQuestionaire, { params });
    } catch (error) {
      // Returning here leaves isSent false, so the answers still count as unsaved and can be
      // submitted again.
      return careErrorToast(error);
    }
    // The answers may still count as changed after sending. Without this flag, the question about
    // leaving would return once the request is no longer pending.
    setIsSent(true);
    successToast(t('PostConsultation.submitFeedback'));
    // The patient may have left during the request; going back then would close a different
    // screen.
    if (isFocused()) goBackOrHome();
  });
  return (
    <View style={styles.form} {...renderAutomationIDs(HC_FEEDBACK.SUBMIT_VIEW)}>
      <Text style={styles.text}>{t('PostConsultation.yourfeedback')}</Text>
      <BookingSummary booking={booking} />
      <View>
        <FeedbackQuestions feedback={feedback} getFieldProps={fieldScroller.getFieldProps} />
      </View>
      <ThemedSubmitButton
        title={t('PostConsultation.Submit')}
        disabled={submit.isPending}
        onPress={() => void submit.mutateAsync()}
        textAutomationID={renderAutomationIDs(HC_FEEDBACK.SUBMIT)}
      />
      <LeaveConfirmation isUnsaved={feedback.isChanged && !isSent && !submit.isPending} />
      <BusyCover visible={submit.isPending} />
    </View>
  );
}

const Styles = ({ text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    form: { gap: 16 },
    text: { ...typography.content_regular, color: text.text_body },
  });
