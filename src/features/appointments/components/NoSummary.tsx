/*
 * Fills the place of a consultation summary that can't be shown, driven entirely by the state of
 * the consultation query. A failed query offers a retry, a summary kept in the records offers to
 * open it there, and otherwise the sentence stands without a button.
 */
import { useNavigation } from '@react-navigation/native';
import { StyleSheet, Text, View } from 'react-native';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { ThemedSubmitButton } from '@/components/buttons/ThemedSubmitButton';
import type { useConsultation } from '../logic/useConsultation';
import type { AppointmentView } from '../shared/readAppointment';

interface Props {
  booking: AppointmentView;
  consultationQuery: ReturnType<typeof useConsultation>;
}

/** Replaces the doctor's notes, and says why they are missing. */
export function NoSummary({ booking, consultationQuery }: Props) {
  const t = useText();
  const styles = Styles(useTokenizedTheme());
  const { navigate } = useNavigation();
  const { encounterId } = booking;
  // The error comes first, so a failed query leads to a retry even if `isInRecords` is set. With
  // neither, the expression yields a falsy value and no button is rendered.
  const button = consultationQuery.error
    ? ({ title: 'Screen.retry', onPress: consultationQuery.refetch } as const)
    : consultationQuery.isInRecords &&
      ({
        title: 'AppointmentDetails.openRecord',
        onPress: () => navigate('PrescriptionDetails', { encounterId, participantId: booking.doctor.id }),
      } as const);
  // Must test the conditions in the same order as `button`, or the sentence and the button would
  // contradict each other.
  const reason = consultationQuery.error
    ? 'summaryUnread'
    : consultationQuery.isInRecords
      ? 'summaryInRecords'
      : 'noSummary';
  // The button is disabled during a fetch, so repeated presses on retry don't start further
  // requests.
  return (
    <View style={styles.summary}>
      <Text accessibilityRole="header" style={styles.title}>
        {t('AppointmentDetails.ConsultationSummary')}
      </Text>
      <Text style={styles.text}>{t(`AppointmentDetails.${reason}`)}</Text>
      {button && (
        <ThemedSubmitButton
          type="secondary_L"
          title={t(button.title)}
          disabled={consultationQuery.isFetching}
          onPress={button.onPress}
        />
      )}
    </View>
  );
}

const Styles = ({ text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    summary: { gap: 12 },
    title: { ...typography.headline_bold, color: text.text_heading },
    text: { ...typography.content_regular, color: text.text_body },
  });
