import { useNavigation } from '@react-navigation/native';
import { StyleSheet, Text, View } from 'react-native';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { ThemedSubmitButton } from '@/components/buttons/ThemedSubmitButton';
import type { useConsultation } from '../logic/useConsultation';
import type { AppointmentView } from '../shared/readAppointment';

interface Props {
  booking: AppointmentView;
  read: ReturnType<typeof useConsultation>;
}

/** Stands in place of what the doctor has written, and says why it isn't here. */
export function NoSummary({ booking, read }: Props) {
  const t = useText();
  const styles = Styles(useTokenizedTheme());
  const { navigate } = useNavigation();
  const { encounterId } = booking;
  const button = read.error
    ? ({ title: 'Screen.retry', onPress: read.refetch } as const)
    : read.isInRecords &&
      ({
        title: 'AppointmentDetails.openRecord',
        onPress: () => navigate('PrescriptionDetails', { encounterId, participantId: booking.doctor.id }),
      } as const);
  const reason = read.error ? 'summaryUnread' : read.isInRecords ? 'summaryInRecords' : 'noSummary';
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
          disabled={read.isLoading}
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
