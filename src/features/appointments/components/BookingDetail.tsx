import type { ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { DATE_FORMATTER } from '@/base/constants/app';
import { useFamilyMemberName } from '@/base/helpers/relationships';
import { useWayToClinic } from '@/features/doctors/shared/useWayToClinic';
import { AppointmentIcons } from '@/base/pictures/appointmentIcons';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { AutomationIds } from '@/components/automation/automationIds';
import { ZonalTimeTextComponent } from '@/components/booking/ZonalTimeTextComponent';
import { Press } from '@/components/buttons/Press';
import { Graphic, type ImageSource } from '@/components/images/Graphic';
import { PendingPaymentNote } from '@/features/payment/shared/PendingPaymentNote';
import { SensitiveView } from '@/platform/analytics/sessionRecording';
import { BookingStatusLabel } from '../shared/BookingStatusLabel';
import { PaymentReminder } from '../shared/PaymentReminder';
import { DoctorDetails } from '../shared/DoctorDetails';
import { formatMarketTime } from '@/base/helpers/formatMarketTime';
import { removeSpace, renderAutomationIDs } from '@/components/automation/ids';
import { VisitAutomationIds } from '@/components/automation/visitIds';
import type { VisitNow } from '../shared/visitNow';

const { CALL_BUTTON, MAP_BUTTON } = AutomationIds.BOOKING_CONFIRMATION_SCREEN;

/** Who sees whom, when and where, and how it stands with that. */
export function BookingDetail({ booking }: { booking: VisitNow }) {
  const t = useText();
  const styles = Styles(useTokenizedTheme());
  const nameOf = useFamilyMemberName();
  const { clinic } = booking;
  const way = useWayToClinic(clinic, booking.isOnline ? undefined : booking.doctor.id);

  const row = (icon: ImageSource, name: string, value: ReactNode, id?: string, note?: ReactNode) => (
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
  const button = (icon: ImageSource, name: string, onPress: () => unknown, id: string) => (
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
      <PendingPaymentNote paymentStatus={booking.money} />
      <PaymentReminder visit={booking} />
      <DoctorDetails booking={booking} />
      <View style={styles.line} />
      {row(
        AppointmentIcons.DATE_ICON,
        t('AppointmentDetails.time'),
        `${formatMarketTime(booking.start, DATE_FORMATTER.ddddDDMMMMYYYY)}\n${formatMarketTime(booking.start, DATE_FORMATTER.hhmmA)}`,
        undefined,
        <ZonalTimeTextComponent />,
      )}
      <SensitiveView>
        {row(
          AppointmentIcons.PATIENT_ICON,
          t('AppointmentDetails.BookedFor'),
          nameOf(booking.patient),
          VisitAutomationIds.PATIENT_NAME,
        )}
      </SensitiveView>
      <View style={styles.place}>
        {row(
          booking.isOnline ? AppointmentIcons.TELECONSULT_ICON : AppointmentIcons.INPERSON_ICON,
          t('AppointmentDetails.place'),
          booking.isOnline ? t('AppointmentDetails.atHome') : clinic.name,
        )}
        {!booking.isOnline && (
          <>
            {button(AppointmentIcons.CALL_ICON_WHITE, t('AppointmentDetails.call'), way.call, CALL_BUTTON)}
            {button(
              AppointmentIcons.LOCATION_ICON_WHITE,
              t('AppointmentDetails.map'),
              way.showOnMap,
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
