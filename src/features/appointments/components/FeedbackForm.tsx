import type { ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { ThemedSubmitButton } from '@/components/buttons/ThemedSubmitButton';
import { sheetContent } from '@/components/sheets/sheetContent';
import { FeedbackQuestions } from '@/features/surveys/shared/FeedbackQuestions';
import type { useFeedback } from '../logic/useFeedback';

interface Props {
  feedback: ReturnType<typeof useFeedback>;
  title?: ReactNode;
}

/** The questions about a consultation, with buttons to submit the answers or to skip the questions. */
export function FeedbackForm({ feedback, title }: Props) {
  const t = useText();
  const styles = Styles(useTokenizedTheme());
  return (
    <View style={styles.form}>
      {title}
      <View style={styles.thanks}>
        <Text style={styles.thankYou}>{t('PostConsultation.ThankyouforusingPellioApp')}</Text>
        <Text style={styles.text}>{t('PostConsultation.yourfeedback')}</Text>
      </View>
      <FeedbackQuestions feedback={feedback} getFieldProps={feedback.fieldScroll.getFieldProps} />
      <View style={styles.buttons}>
        <ThemedSubmitButton
          title={t('PostConsultation.Submit')}
          disabled={feedback.isPending}
          onPress={feedback.submit}
        />
        <ThemedSubmitButton type="secondary_L" title={t('PostConsultation.Skip')} onPress={feedback.skip} />
      </View>
    </View>
  );
}

const Styles = ({ surface, text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    form: { gap: sheetContent.gap },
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
