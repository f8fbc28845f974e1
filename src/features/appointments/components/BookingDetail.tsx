import type { ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { DATE_FORMATTER } from '@/base/constants/app';
import { formatMarketTime } from '@/base/helpers/formatMarketTime';
import { useFamilyMemberName } from '@/base/helpers/relationships';
import { AppointmentIcons } from '@/base/pictures/appointmentIcons';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { AutomationIds } from '@/components/automation/automationIds';
import { removeSpace, renderAutomationIDs } from '@/components/automation/ids';
import { VisitAutomationIds } from '@/components/automation/visitIds';
import { addNight } from '@/components/booking/dayNames';
import { ZonalTimeTextComponent } from '@/components/booking/ZonalTimeTextComponent';
import { Press } from '@/components/buttons/Press';
import { Graphic, type ImageSource } from '@/components/images/Graphic';
import { useClinicContact } from '@/features/doctors/shared/useClinicContact';
import { PendingPaymentNote } from '@/features/payment/shared/PendingPaymentNote';
import { SensitiveView } from '@/platform/analytics/sessionRecording';
import type { VisitWithPayment } from '../shared/addPaymentToVisit';
import { BookingStatusLabel } from '../shared/BookingStatusLabel';
import { DoctorDetails } from '../shared/DoctorDetails';
import { PaymentReminder } from '../shared/PaymentReminder';

const { CALL_BUTTON, MAP_BUTTON } = AutomationIds.BOOKING_CONFIRMATION_SCREEN;

/** The state, doctor, patient, time and place of an appointment. */
export function BookingDetail({ booking }: { booking: VisitWithPayment }) {
  const t = useText();
  const styles = Styles(useTokenizedTheme());
  const getFamilyMemberName = useFamilyMemberName();
  const { clinic } = booking;
  const clinicContact = useClinicContact(clinic, booking.isOnline ? undefined : booking.doctor.id);

  const renderRow = (icon: ImageSource, name: string, value: ReactNode, id?: string, note?: ReactNode) => (
    <View style={styles.row}>
      <Graphic source={icon} style={styles.icon} />
      <View style={styles.texts}>
        <Text style={styles.label} {...renderAutomationIDs(removeSpace(name))}>
          {name}
        </Text>
        <Text style={styles.value} {...renderAutomationIDs(id)}>
          {value}
        </Text>
        {note}
      </View>
    </View>
  );
  const renderButton = (icon: ImageSource, name: string, onPress: () => unknown, id: string) => (
    <Press
      accessibilityLabel={name}
      onPress={onPress}
      pressedOpacity={0.6}
      style={styles.button}
      {...renderAutomationIDs(id)}
    >
      <Graphic source={icon} style={styles.buttonIcon} />
    </Press>
  );
  return (
    <View style={styles.card}>
      <BookingStatusLabel status={booking.status} displayStatus={booking.displayStatus} />
      <PendingPaymentNote paymentStatus={booking.paymentStatus} />
      <PaymentReminder visit={booking} />
      <DoctorDetails booking={booking} />
      <View style={styles.line} />
      {renderRow(
        AppointmentIcons.DATE_ICON,
        t('AppointmentDetails.time'),
        addNight(
          `${formatMarketTime(booking.start, DATE_FORMATTER.ddddDDMMMMYYYY)}\n${formatMarketTime(booking.start, DATE_FORMATTER.hhmmA)}`,
          booking.start,
        ),
        undefined,
        <ZonalTimeTextComponent />,
      )}
      <SensitiveView>
        {renderRow(
          AppointmentIcons.PATIENT_ICON,
          t('AppointmentDetails.BookedFor'),
          getFamilyMemberName(booking.patient),
          VisitAutomationIds.PATIENT_NAME,
        )}
      </SensitiveView>
      <View style={styles.place}>
        {renderRow(
          booking.isOnline ? AppointmentIcons.TELECONSULT_ICON : AppointmentIcons.INPERSON_ICON,
          t('AppointmentDetails.place'),
          booking.isOnline ? t('AppointmentDetails.atHome') : clinic.name,
        )}
        {!booking.isOnline && (
          <>
            {renderButton(
              AppointmentIcons.CALL_ICON_WHITE,
              t('AppointmentDetails.call'),
              clinicContact.call,
              CALL_BUTTON,
            )}
            {renderButton(
              AppointmentIcons.LOCATION_ICON_WHITE,
              t('AppointmentDetails.map'),
              clinicContact.showOnMap,
              MAP_BUTTON,
            )}
          </>
        )}
      </View>
    </View>
  );
}

const Styles = ({ border, text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    card: { gap: 16, padding: 16, borderWidth: 1, borderRadius: 12, borderColor: border.border_default },
    line: { height: 1, backgroundColor: border.border_default },
    row: { flex: 1, flexDirection: 'row', gap: 12 },
    icon: { width: 20, height: 20, marginTop: 2 },
    texts: { flex: 1, gap: 2 },
    label: { ...typography.content_regular, color: text.text_body },
    value: { ...typography.subhead_bold, color: text.text_heading },
    place: { flexDirection: 'row', alignItems: 'center', gap: 8 },
    button: { minWidth: 44, minHeight: 44, alignItems: 'center', justifyContent: 'center' },
    buttonIcon: { width: 40, height: 40 },
  });
