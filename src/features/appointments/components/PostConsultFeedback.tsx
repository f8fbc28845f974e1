/*
 * Presents the feedback form in a bottom sheet. The parent owns `visible`, while `useFeedback`
 * supplies the questions and the actions, and reports through `onDone` when the sheet should
 * close.
 */
import { useIsFocused } from '@react-navigation/native';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme } from '@/base/theme/tokenized';
import { OverlayTitle } from '@/components/dialogs/Overlay';
import { FieldScroll } from '@/components/fields/FieldScroll';
import { BottomModal } from '@/components/sheets/BottomModal';
import { sheetContent } from '@/components/sheets/sheetContent';
import { useFeedback } from '../logic/useFeedback';
import { FeedbackForm } from './FeedbackForm';

interface Props {
  appointmentId: string;
  doctorID: string;
  visible: boolean;
  setShowFeedbackModal: (visible: boolean) => void;
}

/** Asks the patient to rate a consultation. */
export function PostConsultFeedback({ appointmentId, doctorID, visible, setShowFeedbackModal }: Props) {
  const t = useText();
  const { text, typography } = useTokenizedTheme();
  // Losing focus hides the sheet without changing the parent's `visible`, so it can return when
  // this screen regains focus.
  const isFocused = useIsFocused();
  const feedback = useFeedback({ appointmentId, doctorID, onDone: () => setShowFeedbackModal(false) });
  // Waiting for at least one question avoids an empty sheet. The sheet's own scrolling is off
  // because `FieldScroll` scrolls the form, and its ref goes to `feedback`. "handled" lets a
  // button react to the first tap while the keyboard is open.
  return (
    <BottomModal
      // A link may open another screen meanwhile.
      visible={visible && isFocused && feedback.questions.length > 0}
      onClose={feedback.skip}
      behaviour="padding"
      scrolls={false}
    >
      <FieldScroll
        ref={feedback.fieldScroll.scroll}
        contentContainerStyle={sheetContent}
        keyboardShouldPersistTaps="handled"
      >
        <FeedbackForm
          feedback={feedback}
          title={
            <OverlayTitle style={[typography.title_bold, { color: text.text_heading }]}>
              {t('PostConsultation.headerTitle')}
            </OverlayTitle>
          }
        />
      </FieldScroll>
    </BottomModal>
  );
}
