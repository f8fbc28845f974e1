/*
 * Renders one booked service, combining the booking as recorded with what is known about its
 * payment. The recorded state goes into `usePaymentStatus`, and `applyPaymentStatus` merges the
 * result back into the status to display. The label, the payment note and the wording of the
 * button follow from that merged status. The card's body and the button at the bottom share one
 * action, which leads either to the result of a payment or to the details screen.
 */
import { StyleSheet, Text, View } from 'react-native';
import { APPOINTMENT_STATUS } from '@/base/constants/appointments';
import { useFamilyMemberName } from '@/base/helpers/relationships';
import { isRoute, openRoute } from '@/base/navigation/ref';
import { AppointmentIcons } from '@/base/pictures/appointmentIcons';
import { preventLineBreaks } from '@/base/texts/preventLineBreaks';
import { useText } from '@/base/texts/text';
import { gold } from '@/base/theme/colors';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { AutomationIds } from '@/components/automation/automationIds';
import { renderAutomationIDs } from '@/components/automation/ids';
import { VisitAutomationIds } from '@/components/automation/visitIds';
import { Press } from '@/components/buttons/Press';
import { Graphic } from '@/components/images/Graphic';
import { openPaymentResult } from '@/features/payment/shared/openPaymentResult';
import { usePaymentStatus } from '@/features/payment/shared/paymentStatusOf';
import { PendingPaymentNote } from '@/features/payment/shared/PendingPaymentNote';
import { withTextDirection } from '@/features/places/shared/addressText';
import { SensitiveView } from '@/platform/analytics/sessionRecording';
import type { ServiceRow } from '../logic/serviceRow';
import { isPaymentAwaited, applyPaymentStatus } from '../shared/bookingState';
import { BookingStatusLabel } from '../shared/BookingStatusLabel';
import { timeStripStyles } from '../shared/timeStripStyles';

interface Props {
  booking: ServiceRow;
  /** The list shows the whole family. */
  allProfile?: boolean;
}

const ids = VisitAutomationIds.SERVICES;

/** The kinds of orders under which devices store the payments, by the screen on which the user pays. */
const purchases = {
  HomecareAppointmentDetails: 'care',
  PackageAppointmentDetails: 'partnerPackage',
} as const;

/** Booked services in the list of appointments, with their time, name and place. */
export function ServiceCard({ booking, allProfile }: Props) {
  const t = useText();
  const styles = Styles(useTokenizedTheme());
  const getFamilyMemberName = useFamilyMemberName();
  const { details, payment, timeTexts, name, packageName, isPackage, hiddenCount, location, patient } =
    booking;
  // `details` holds the name of the screen along with its parameters. The name is renamed because
  // `name` already means the service here, and it is split off so that only parameters are passed
  // to the route.
  const { name: screen, ...params } = details;
  // Taken from the booking alone, before the payment status is applied. `isPaid` means no more
  // than that the booking isn't waiting for a payment.
  const recordedStatus = {
    isPaid: !isPaymentAwaited(booking),
    isCancelled: booking.status === APPOINTMENT_STATUS.CANCELLED,
  };
  // The screen's name selects the kind of purchase, which identifies the payment together with the
  // id. A new screen for services therefore needs an entry in `purchases`.
  const paymentStatus = usePaymentStatus(purchases[screen], details.id, recordedStatus);
  // From here on, use this `status` rather than `booking.status`; otherwise the label and the
  // button could disagree about a payment.
  const { status, displayStatus } = applyPaymentStatus(paymentStatus, booking);
  // The hint appears only for home care that isn't past, has no `payment` and still awaits one
  // after the merge. An upcoming home visit awaiting payment shows it; as soon as the merged
  // status no longer awaits payment, the hint disappears, even if the booking itself hasn't
  // changed.
  const canPayThere =
    screen === 'HomecareAppointmentDetails' && !payment && !booking.isPast && isPaymentAwaited({ status });
  // Without a route for the screen, the card's body is disabled and the button is left out, but
  // the facts stay readable.
  const canOpen = isRoute(screen);
  // A booking with a `payment` opens that payment's result instead of the details. For the
  // details, `profileId` comes after the spread, so the booking's patient replaces any profile
  // among the parameters, and it is undefined if the booking has no patient.
  const open = () =>
    payment ? void openPaymentResult(payment) : openRoute(screen, { ...params, profileId: patient?.id });
  // The button says "pay" while the merged status awaits a payment and "view details" otherwise,
  // but both wordings run the same `open`. The name of the patient needs `allProfile` as well as a
  // name, since a list for one person would only repeat it.
  return (
    <View style={styles.card}>
      <Press
        onPress={open}
        disabled={!canOpen}
        pressedOpacity={0.7}
        accessibilityHint={t('MyAppointments.ViewDetails')}
      >
        <View style={styles.top}>
          <Graphic source={AppointmentIcons.CLOCK_ICON} style={styles.clock} />
          <Text style={styles.time}>{timeTexts.filter(Boolean).join('\n')}</Text>
          <BookingStatusLabel status={status} displayStatus={displayStatus} />
        </View>
        <View style={styles.facts}>
          <Text style={styles.small}>{t(booking.typeLabel)}</Text>
          <Text style={styles.name}>{preventLineBreaks(name)}</Text>
          {!!packageName && (
            <Text style={styles.small} {...renderAutomationIDs(ids.PART_OF)}>
              {t('MyAppointments.partOf')}{' '}
              <Text
                style={styles.package}
                {...renderAutomationIDs(AutomationIds.MY_APPOINTMENT_CARD.LINKED_PACKAGE_SERVICE)}
              >
                {preventLineBreaks(packageName)}
              </Text>
            </Text>
          )}
          {isPackage && (
            <Text style={styles.package} {...renderAutomationIDs(ids.PACKAGE)}>
              {t('MyAppointments.isPackage')}
            </Text>
          )}
          {!!hiddenCount && (
            <Text style={styles.small}>{t('MyAppointments.moreServices', { count: hiddenCount })}</Text>
          )}
          {/* The place of a visit at home is the patient's address. */}
          <SensitiveView>
            {allProfile && !!patient?.name && (
              <Text style={styles.small}>
                {t('UserCard.patientWithName', { name: getFamilyMemberName(patient) })}
              </Text>
            )}
            {!!location && <Text style={styles.small}>{withTextDirection(location)}</Text>}
          </SensitiveView>
          <PendingPaymentNote paymentStatus={paymentStatus} />
          {canPayThere && <Text style={styles.small}>{t('OrderConfirmation.pendingPaymentMsg')}</Text>}
        </View>
      </Press>
      {canOpen && (
        <Press itemName={name} onPress={open} pressedOpacity={0.6} style={styles.button}>
          <Text style={styles.buttonText}>
            {t(isPaymentAwaited({ status }) ? 'MyAppointments.PayNow' : 'MyAppointments.ViewDetails')}
          </Text>
        </Press>
      )}
    </View>
  );
}

/**
 * Takes the whole theme, unlike the style functions that destructure it at once, because
 * `timeStripStyles` needs it to build the shared card and strip.
 */
const Styles = (theme: TokenizedTheme) => {
  const { border, text, typography } = theme;
  const { card, top } = timeStripStyles(theme);
  // `time` takes the free width of the strip, and its minimum of 150 keeps a long status from
  // squeezing it into a narrow column.
  return StyleSheet.create({
    card,
    top,
    clock: { width: 16, height: 16 },
    time: { ...typography.content_semibold, flex: 1, minWidth: 150, color: text.text_heading },
    facts: { gap: 2, padding: 16 },
    small: { ...typography.content_regular, color: text.text_body },
    name: { ...typography.subhead_bold, color: text.text_heading },
    package: { ...typography.content_regular, color: gold._900 },
    button: {
      minHeight: 44,
      alignItems: 'center',
      justifyContent: 'center',
      borderTopWidth: 1,
      borderTopColor: border.border_default,
    },
    buttonText: { ...typography.subhead_bold, color: text.action },
  });
};
