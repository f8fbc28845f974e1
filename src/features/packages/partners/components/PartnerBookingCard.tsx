/*
 * Renders one booking as a card from three sources that arrive separately: the booking record, the
 * payment state passed in by the parent, and the patient, who is looked up in the store by id.
 * Flags for a visit at home and for an upcoming booking are derived first and then decide which
 * texts, rows and contact buttons appear. Rows without a value drop out, so an incomplete record
 * still gives a usable card.
 */
import { StyleSheet, Text, View } from 'react-native';
import { useSelector } from 'react-redux';
import { APPOINTMENT_STATUS } from '@/base/constants/appointments';
import { dayjs, formatDate } from '@/base/helpers/datesLibrary';
import { familyMemberById } from '@/base/store/patient';
import { preventLineBreaks } from '@/base/texts/preventLineBreaks';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { RenderProfileDetails } from '@/components/headers/RenderProfileDetails';
import { Price } from '@/components/money/Price';
import { SectionError } from '@/components/screen/SectionError';
import { applyPaymentStatus } from '@/features/appointments/shared/bookingState';
import { BookingStatusLabel } from '@/features/appointments/shared/BookingStatusLabel';
import { partnerStatus, formatPartnerTime } from '@/features/appointments/shared/partnerBooking';
import { ClinicContactButtons } from '@/features/doctors/shared/ClinicContactButtons';
import { useChargedAmount } from '@/features/payment/shared/paymentStatusOf';
import { withTextDirection } from '@/features/places/shared/addressText';
import { SensitiveView } from '@/platform/analytics/sessionRecording';
import type { PackageAppointment } from '../../data/types';
import { isHomecareFacility } from '../../logic/isHomecareFacility';
import type { PackageState } from '../../logic/packageState';
import type { BookingPatient } from '../logic/findBookingPatient';
import { getBookingId } from '../logic/partnerPackageOrder';
import { PARTNER_PACKAGE } from '../logic/partnerState';
import { paymentText } from '../logic/usePartnerBooking';

interface Props {
  booking: PackageAppointment;
  /**
   * Any value but 'confirmed' goes through `applyPaymentStatus` before the label is shown; with
   * 'confirmed' the partner's status is shown as it is.
   */
  state: PackageState;
  /** The patient, who may still be loading. */
  bookingPatient: BookingPatient;
}

/** The details of a booking at the partner: the package, patient, place, time and payment. */
export function PartnerBookingCard({ booking, state, bookingPatient }: Props) {
  const t = useText();
  const styles = Styles(useTokenizedTheme());
  // `patientId` is undefined while the search runs or after it fails, and the profile row waits
  // for a record from the store. The error with its retry needs both a missing id and an error, so
  // a known patient never shows it.
  const patient = useSelector(familyMemberById(bookingPatient.patientId));
  const chargedAmount = useChargedAmount(PARTNER_PACKAGE, getBookingId(booking));
  // The charged amount is in minor units and `cost_price` is not: 12550 becomes 125.5, while a
  // missing or zero charge falls back to `cost_price` undivided. If that is undefined too, the
  // price is left out.
  const amount = chargedAmount ? chargedAmount / 100 : booking.cost_price;
  const { service_details: offer, facility, date, start_time: start, end_time: end } = booking;
  const bookingStatus = partnerStatus(booking.status);
  const isAtHome = !!facility && isHomecareFacility(facility);
  // Both the payment state and the partner's status count: 'paid' with a completed visit isn't
  // upcoming.
  const isUpcoming =
    ['paid', 'confirmed', 'due'].includes(state) && bookingStatus.status !== APPOINTMENT_STATUS.COMPLETED;
  // Only matters when the booking has no date. A paid clinic booking then says that no appointment
  // is needed, whereas a visit at home without a date gets no day row, since `false` reaches
  // `renderFact`.
  const needsNoAppointment = isUpcoming && !!facility && !isAtHome;
  // `!!` turns an empty string into `false`, which React skips; a bare string outside a `Text`
  // isn't allowed in React Native. Callers can therefore pass the result of an `&&` chain, such as
  // the time, which needs both a start and an end.
  const renderFact = (label: string, value?: string | false) =>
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
          {preventLineBreaks(offer?.name)}
        </Text>
        {/* The partner's own status may be older than the payment. */}
        <BookingStatusLabel
          {...(state === 'confirmed' ? bookingStatus : applyPaymentStatus(state, bookingStatus))}
        />
      </View>
      {patient && <RenderProfileDetails selectedProfile={{ resource: patient }} />}
      {!bookingPatient.patientId && !!bookingPatient.error && (
        <SectionError
          message={t('PartnerPackage.patientUnread')}
          isLoading={bookingPatient.isFetching}
          onRetry={bookingPatient.refetch}
        />
      )}
      {renderFact(t('MyPackage.number'), getBookingId(booking))}
      {renderFact(
        t('PartnerPackage.day'),
        date
          ? formatDate(dayjs.utc(date), 'D MMMM YYYY')
          : needsNoAppointment && t('PartnerPackage.noAppointment'),
      )}
      {renderFact(
        t('PartnerPackage.time'),
        start && end && `${formatPartnerTime(start)} – ${formatPartnerTime(end)}`,
      )}
      {renderFact(t('PartnerPackage.place'), isAtHome ? t('PartnerPackage.atHome') : facility?.name)}
      {renderFact(t('MyPackage.address'), withTextDirection(isAtHome ? booking.address : facility?.address))}
      {renderFact(t('PartnerPackage.payment'), paymentText(booking.payment_mode, isAtHome))}
      {amount !== undefined && <Price amount={amount} currency={booking.currency} />}
      {!!facility && !isAtHome && (
        <ClinicContactButtons name={facility.name ?? ''} location={facility.location} />
      )}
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
