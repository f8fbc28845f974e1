import { StyleSheet, Text, View } from 'react-native';
import { useSelector } from 'react-redux';
import { familyMemberById } from '@/base/store/patient';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { renderAutomationIDs } from '@/components/automation/ids';
import { RenderProfileDetails } from '@/components/headers/RenderProfileDetails';
import { SensitiveView } from '@/platform/analytics/sessionRecording';
import type { BookedPackage } from '../data/types';
import type { PackageState } from '../logic/packageState';
import { useBookingDateText } from '../logic/useBookingDateText';
import { PackageStatus } from './PackageStatus';

interface Props {
  booked: BookedPackage;
  state: PackageState;
  userId: string;
}

/** The number, date and state of a booked package, and its patient. */
export function BookingCard({ booked, state, userId }: Props) {
  const t = useText();
  const styles = Styles(useTokenizedTheme());
  const patient = useSelector(familyMemberById(userId));
  const bookingDate = useBookingDateText(booked.bookedAt);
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
          {!!bookingDate && <Text style={styles.label}>{bookingDate}</Text>}
        </SensitiveView>
        <PackageStatus booked={booked} state={state} />
      </View>
      <RenderProfileDetails selectedProfile={{ resource: patient }} />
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
