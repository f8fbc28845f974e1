import { StyleSheet, Text, View } from 'react-native';
import { useSelector } from 'react-redux';
import { APPOINTMENT_STATUS } from '@/base/constants/appointments';
import { memberCalled } from '@/base/store/patient';
import { useText, type TextKey } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { renderAutomationIDs } from '@/components/automation/ids';
import { RenderProfileDetails } from '@/components/headers/RenderProfileDetails';
import { BookingStatusLabel } from '@/features/appointments/shared/BookingStatusLabel';
import { SensitiveView } from '@/platform/analytics/sessionRecording';
import type { BookedPackage } from '../data/types';
import type { PackageState } from '../logic/packageState';

const { CANCELLED, COMPLETED, PENDING_PAYMENT } = APPOINTMENT_STATUS;

/** Each state with the one whose colour it has. */
const states = {
  paid: [COMPLETED, 'MyPackage.paid'],
  confirmed: [COMPLETED, 'MyPackage.confirmed'],
  cancelled: [CANCELLED, 'MyPackage.cancelled'],
  returned: [CANCELLED, 'MyPackage.cancelled'],
  atBank: [PENDING_PAYMENT, 'MyPackage.checking'],
  unknown: [PENDING_PAYMENT, 'MyPackage.checking'],
  failed: [PENDING_PAYMENT, 'MyPackage.reserved'],
  due: [PENDING_PAYMENT, 'MyPackage.reserved'],
} as const satisfies Record<PackageState, readonly [string, TextKey]>;

interface Props {
  booked: BookedPackage;
  state: PackageState;
  userId: string;
}

/** Under which number a package was bought, how it stands, and for whom it is. */
export function BookingCard({ booked, state, userId }: Props) {
  const t = useText();
  const styles = Styles(useTokenizedTheme());
  const patient = useSelector(memberCalled(userId));
  const [status, text] = states[state];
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
        <BookingStatusLabel status={status} text={t(text)} />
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
