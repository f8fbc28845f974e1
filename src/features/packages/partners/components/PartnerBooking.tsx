import { StyleSheet, Text, View } from 'react-native';
import { useSelector } from 'react-redux';
import { APPOINTMENT_STATUS } from '@/base/constants/appointments';
import { dayjs, formatDate } from '@/base/helpers/datesLibrary';
import { familyMemberById } from '@/base/store/patient';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { RenderProfileDetails } from '@/components/headers/RenderProfileDetails';
import { Price } from '@/components/money/Price';
import { SectionError } from '@/components/screen/SectionError';
import { BookingStatusLabel } from '@/features/appointments/shared/BookingStatusLabel';
import { partnerStatus, partnerTime } from '@/features/appointments/shared/partnerBooking';
import { stateBy } from '@/features/appointments/shared/shownState';
import { ReachClinic } from '@/features/doctors/shared/ReachClinic';
import { useChargedAmount } from '@/features/payment/shared/paymentStatusOf';
import { withTextDirection } from '@/features/places/shared/addressText';
import { SensitiveView } from '@/platform/analytics/sessionRecording';
import type { PackageAppointment } from '../../data/types';
import { comesHome } from '../../logic/comesHome';
import type { PackageState } from '../../logic/packageState';
import { idOf } from '../logic/partnerPackage';
import { PARTNER_PACKAGE } from '../logic/partnerState';
import type { PatientOf } from '../logic/patientOf';
import { paymentText } from '../logic/usePartnerBooking';

interface Props {
  booking: PackageAppointment;
  state: PackageState;
  /** For whom it is. */
  whose: PatientOf;
}

/** What somebody has booked at the partner's: what, for whom, where, when, and how it is paid. */
export function PartnerBooking({ booking, state, whose }: Props) {
  const t = useText();
  const styles = Styles(useTokenizedTheme());
  const patient = useSelector(familyMemberById(whose.patientId));
  const charge = useChargedAmount(PARTNER_PACKAGE, idOf(booking));
  const amount = charge ? charge / 100 : booking.cost_price;
  const { service_details: offer, facility, date, start_time: start, end_time: end } = booking;
  const written = partnerStatus(booking.status);
  const isAtHome = !!facility && comesHome(facility);
  const isAhead =
    ['paid', 'confirmed', 'due'].includes(state) && written.status !== APPOINTMENT_STATUS.COMPLETED;
  const needsNoTime = isAhead && !!facility && !isAtHome;
  const fact = (label: string, value?: string | false) =>
    !!value && (
      <View style={styles.fact}>
        <Text style={styles.label}>{label}</Text>
        <Text style={styles.value}>{value}</Text>
      </View>
    );
  return (
    <SensitiveView style={styles.card}>
      <View style={styles.head}>
        <Text accessibilityRole="header" style={styles.name}>
          {offer?.name}
        </Text>
        {/* The partner's own status may be older than the payment. */}
        <BookingStatusLabel {...(state === 'confirmed' ? written : stateBy(state, written))} />
      </View>
      {patient && <RenderProfileDetails selectedProfile={{ resource: patient }} />}
      {!whose.patientId && !!whose.error && (
        <SectionError
          message={t('PartnerPackage.patientUnread')}
          isLoading={whose.isLoading}
          onRetry={whose.refetch}
        />
      )}
      {fact(t('MyPackage.number'), idOf(booking))}
      {fact(
        t('PartnerPackage.day'),
        date ? formatDate(dayjs.utc(date), 'D MMMM YYYY') : needsNoTime && t('PartnerPackage.noAppointment'),
      )}
      {fact(t('PartnerPackage.time'), start && end && `${partnerTime(start)} – ${partnerTime(end)}`)}
      {fact(t('PartnerPackage.place'), isAtHome ? t('PartnerPackage.atHome') : facility?.name)}
      {fact(t('MyPackage.address'), withTextDirection(isAtHome ? booking.address : facility?.address))}
      {fact(t('PartnerPackage.payment'), paymentText(booking.payment_mode, isAtHome))}
      {amount !== undefined && <Price amount={amount} currency={booking.currency} />}
      {!!facility && !isAtHome && <ReachClinic name={facility.name ?? ''} location={facility.location} />}
    </SensitiveView>
  );
}

const Styles = ({ border, surface, text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    card: {
      gap: 12,
      padding: 16,
      borderWidth: 1,
      borderRadius: 12,
      borderColor: border.border_default,
      backgroundColor: surface.surface_card,
    },
    head: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', gap: 12 },
    name: { ...typography.headline_bold, flex: 1, color: text.text_heading },
    fact: { gap: 2 },
    label: { ...typography.content_regular, color: text.text_body },
    value: { ...typography.subhead_bold, color: text.text_heading },
  });
