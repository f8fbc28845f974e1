import { StyleSheet, Text, View } from 'react-native';
import { DATE_FORMATTER } from '@/base/constants/app';
import { APPOINTMENT_STATUS } from '@/base/constants/appointments';
import { formatMarketTimeWithZone } from '@/base/helpers/formatMarketTime';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { BookingStatusLabel } from './BookingStatusLabel';
import { DoctorDetails } from './DoctorDetails';
import type { AppointmentPeople } from './readAppointment';
import { timeStripStyles } from './timeStripStyles';

interface Props {
  booking: AppointmentPeople & { start: string };
  /** Whole minutes since the end of the call. */
  minutesAgo?: number;
}

/** Shows the doctor of a video call that has just ended, and its time. */
export function DoctorCardVCPostConsultation({ booking, minutesAgo }: Props) {
  const t = useText();
  const styles = Styles(useTokenizedTheme());
  const time = formatMarketTimeWithZone(booking.start, DATE_FORMATTER.ddmmmhhmmA);
  const ago = minutesAgo !== undefined && t('cdmAppointmentSummary.minutesAgo', { count: minutesAgo });
  return (
    <View style={styles.card}>
      <View style={styles.top}>
        <Text style={styles.time}>{[time, ago].filter(Boolean).join(t('cdmAppointmentSummary.comma'))}</Text>
        <BookingStatusLabel
          status={APPOINTMENT_STATUS.COMPLETED}
          displayStatus={t('VisitStatus.completed')}
        />
      </View>
      <View style={styles.doctor}>
        <DoctorDetails booking={booking} />
      </View>
    </View>
  );
}

const Styles = (theme: TokenizedTheme) => {
  const { text, typography } = theme;
  const { card, top } = timeStripStyles(theme);
  return StyleSheet.create({
    card,
    top: { ...top, justifyContent: 'space-between' },
    time: { ...typography.content_semibold, color: text.text_heading },
    doctor: { padding: 16 },
  });
};
