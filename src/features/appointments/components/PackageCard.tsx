/*
 * Renders one booked package as a card with a strip for time and status, the facts below it, and a
 * button for the details. The booking's status is translated through `states` into what the shared
 * status label expects. The button depends on whether the details screen exists as a route, so the
 * card also works as plain information.
 */
import { StyleSheet, Text, View } from 'react-native';
import { APPOINTMENT_STATUS } from '@/base/constants/appointments';
import { isRoute, navigationRef } from '@/base/navigation/ref';
import { AppointmentIcons } from '@/base/pictures/appointmentIcons';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { Press } from '@/components/buttons/Press';
import { Graphic } from '@/components/images/Graphic';
import type { PackageRow } from '../logic/readPackageBooking';
import { BookingStatusLabel } from '../shared/BookingStatusLabel';

/**
 * Used for both the route check and the navigation, so that the two can't drift apart.
 */
const DETAILS = 'PackageAppointmentDetails';

/**
 * Each entry pairs the status for the label with the key of its text. Booked and confirmed
 * packages look the same to the patient.
 */
const states = {
  booked: [APPOINTMENT_STATUS.CONFIRMED, 'VisitStatus.booked'],
  confirmed: [APPOINTMENT_STATUS.CONFIRMED, 'VisitStatus.booked'],
  completed: [APPOINTMENT_STATUS.COMPLETED, 'VisitStatus.completed'],
  cancelled: [APPOINTMENT_STATUS.CANCELLED, 'VisitStatus.cancelled'],
} as const;

/** A health package among the appointments: when and where. */
export function PackageCard({ booking }: { booking: PackageRow }) {
  const t = useText();
  const styles = Styles(useTokenizedTheme());
  const { day, time, name, place, status } = booking;
  // The cast only satisfies the type checker: a status outside the table finds nothing and is
  // passed on unchanged, without a text of its own. So "completed" gives the completed status with
  // 'VisitStatus.completed', while an unlisted "onhold" gives ["onhold", undefined].
  const [state, text] = states[status as keyof typeof states] ?? [status, undefined];
  // Day and time go on separate lines. Filtering drops a missing one first, so that no blank line
  // remains.
  return (
    <View style={styles.card}>
      <View style={styles.top}>
        <Graphic source={AppointmentIcons.CLOCK_ICON} style={styles.clock} />
        <Text style={styles.time}>{[day, time].filter(Boolean).join('\n')}</Text>
        <BookingStatusLabel status={state} displayStatus={text && t(text)} />
      </View>
      <View style={styles.facts}>
        <Text style={styles.small}>{t('MyAppointments.package')}</Text>
        <Text style={styles.name}>{name}</Text>
        {!!place && <Text style={styles.small}>{place}</Text>}
      </View>
      {isRoute(DETAILS) && (
        <Press
          onPress={() => navigationRef.navigate(DETAILS, { id: booking.bookingId })}
          heldOpacity={0.6}
          style={styles.button}
        >
          <Text style={styles.buttonText}>{t('MyAppointments.ViewDetails')}</Text>
        </Press>
      )}
    </View>
  );
}

/**
 * `overflow: 'hidden'` clips the coloured strip to the card's rounded corners.
 */
const Styles = ({ border, surface, text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    card: { overflow: 'hidden', borderWidth: 1, borderRadius: 12, borderColor: border.border_default },
    top: {
      flexDirection: 'row',
      alignItems: 'center',
      gap: 8,
      minHeight: 40,
      paddingVertical: 8,
      paddingHorizontal: 16,
      backgroundColor: surface.surface_primary_lighter,
    },
    clock: { width: 16, height: 16 },
    time: { ...typography.content_semibold, flex: 1, color: text.text_heading },
    facts: { gap: 2, padding: 16 },
    small: { ...typography.content_regular, color: text.text_body },
    name: { ...typography.subhead_bold, color: text.text_heading },
    button: {
      minHeight: 44,
      alignItems: 'center',
      justifyContent: 'center',
      borderTopWidth: 1,
      borderTopColor: border.border_default,
    },
    buttonText: { ...typography.subhead_bold, color: text.action },
  });
