import { useIsFocused } from '@react-navigation/native';
import { StyleSheet, Text, View } from 'react-native';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { ThemedSubmitButton } from '@/components/buttons/ThemedSubmitButton';
import { OverlayTitle } from '@/components/dialogs/Overlay';
import { BottomModal } from '@/components/sheets/BottomModal';
import { sheetContent } from '@/components/sheets/sheetContent';
import { FeedbackQuestions } from '@/features/surveys/shared/FeedbackQuestions';
import { useFeedback } from '../logic/useFeedback';

interface Props {
  appointmentId: string;
  doctorID: string;
  visible: boolean;
  setShowFeedbackModal: (visible: boolean) => void;
}

/** Asks how a consultation was. */
export function PostConsultFeedback({ appointmentId, doctorID, visible, setShowFeedbackModal }: Props) {
  const t = useText();
  const styles = Styles(useTokenizedTheme());
  const isFocused = useIsFocused();
  const feedback = useFeedback({ appointmentId, doctorID, onDone: () => setShowFeedbackModal(false) });
  return (
    <BottomModal
      // A link may open another screen meanwhile.
      visible={visible && isFocused && feedback.questions.length > 0}
      onClose={feedback.skip}
      behaviour="padding"
    >
      <View style={styles.form}>
        <OverlayTitle style={styles.title}>{t('PostConsultation.headerTitle')}</OverlayTitle>
        <View style={styles.thanks}>
          <Text style={styles.thankYou}>{t('PostConsultation.ThankyouforusingPellioApp')}</Text>
          <Text style={styles.text}>{t('PostConsultation.yourfeedback')}</Text>
        </View>
        <FeedbackQuestions feedback={feedback} />
        <View style={styles.buttons}>
          <ThemedSubmitButton
            title={t('PostConsultation.Submit')}
            disabled={feedback.isActing}
            onPress={feedback.submit}
          />
          <ThemedSubmitButton type="secondary_L" title={t('PostConsultation.Skip')} onPress={feedback.skip} />
        </View>
      </View>
    </BottomModal>
  );
}

const Styles = ({ surface, text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    form: sheetContent,
    title: { ...typography.title_bold, color: text.text_heading },
    thanks: {
      gap: 2,
      padding: 12,
      borderRadius: 8,
      backgroundColor: surface.surface_primary_lighter,
    },
    thankYou: { ...typography.content_semibold, color: text.text_heading },
    text: { ...typography.content_regular, color: text.text_body },
    buttons: { gap: 8 },
  });
