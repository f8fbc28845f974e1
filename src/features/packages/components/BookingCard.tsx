import { StyleSheet, Text, View } from 'react-native';
import { useSelector } from 'react-redux';
import { APPOINTMENT_STATUS } from '@/base/constants/appointments';
import { inUserLanguage } from '@/base/helpers/datesLibrary';
import { memberCalled } from '@/base/store/patient';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { renderAutomationIDs } from '@/components/automation/ids';
import { RenderProfileDetails } from '@/components/headers/RenderProfileDetails';
import { BookingStatusLabel } from '@/features/appointments/shared/BookingStatusLabel';
import { SensitiveView } from '@/platform/analytics/sessionRecording';
import type { BookedPackage } from '../data/types';

const states = {
  RESERVED: 'MyPackage.reserved',
  CONFIRMED: 'MyPackage.paid',
  CANCELLED: 'MyPackage.cancelled',
} as const;

/** Under which number a package was bought, how it stands, for whom it is and until when they can come. */
export function BookingCard({ booked, userId }: { booked: BookedPackage; userId: string }) {
  const t = useText();
  const styles = Styles(useTokenizedTheme());
  const patient = useSelector(memberCalled(userId));
  const { bookingStatus: status = '', validUntil } = booked;
  const text = states[status as keyof typeof states];
  return (
    <View style={styles.card}>
      <View style={styles.row}>
        <SensitiveView style={styles.texts}>
          <Text style={styles.label} {...renderAutomationIDs('reference_Number_Label')}>
            {t('MyPackage.number')}
          </Text>
          <Text style={styles.value} {...renderAutomationIDs('reference_number')}>
            {booked.referenceNumber ?? booked.bookingId}
          </Text>
        </SensitiveView>
        <BookingStatusLabel
          status={status === 'CONFIRMED' ? APPOINTMENT_STATUS.COMPLETED : status}
          text={text && t(text)}
        />
      </View>
      <RenderProfileDetails selectedProfile={{ resource: patient }} name={booked.patientName} />
      {!!validUntil && status !== 'CANCELLED' && (
        <Text style={styles.label}>
          {t('MyPackage.validUntil', { date: inUserLanguage(validUntil, 'D MMMM YYYY') })}
        </Text>
      )}
    </View>
  );
}

const Styles = ({ border, surface, text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    card: {
      gap: 16,
      padding: 16,
      borderWidth: 1,
      borderRadius: 12,
      borderColor: border.border_default,
      backgroundColor: surface.surface_card,
    },
    row: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', gap: 12 },
    texts: { flexShrink: 1 },
    label: { ...typography.content_regular, color: text.text_body },
    value: { ...typography.subhead_bold, color: text.text_heading },
  });
