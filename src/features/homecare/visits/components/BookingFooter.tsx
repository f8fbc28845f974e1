import { StyleSheet, Text } from 'react-native';
import { createEvent } from '@/base/analytics/events';
import { GA_APPOINTMENTS } from '@/base/analytics/names/appointmentEvents';
import { GA_EVENT_SCREEN_NAMES } from '@/base/analytics/names/eventScreens';
import { openDielpad } from '@/base/helpers/linksOpen';
import { keepLeftToRight } from '@/base/texts/keepLeftToRight';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { TextLink } from '@/components/buttons/TextLink';
import { useCareSupportNumber } from '../../logic/useCareSupportNumber';

interface Props {
  bookingId: string;
  /** Whether the booking is upcoming or past, for reports. */
  orderType?: string;
  /** Part of the booking is over, so the rest can't be cancelled in the app. */
  mustCall?: boolean;
  /** Some of the paid sessions may have no date yet. */
  hasSeveralSessions?: boolean;
}

/** The phone number for questions about a booking. */
export function BookingFooter({ bookingId, orderType, mustCall, hasSeveralSessions }: Props) {
  const t = useText();
  const styles = Styles(useTokenizedTheme());
  const number = useCareSupportNumber();
  if (!number) return null;
  function call() {
    if (mustCall)
      void createEvent(GA_APPOINTMENTS.CALL_HOMECARE_SUPPORT, {
        booking_id: bookingId,
        service_type: orderType,
        screen_name: GA_EVENT_SCREEN_NAMES.APPOINTMENT_DETAILS_SCREEN,
      });
    void openDielpad(number);
  }
  return (
    <Text style={styles.text}>
      {t(
        hasSeveralSessions
          ? 'CareVisit.toArrange'
          : mustCall
            ? 'AppointmentDetails.CustomerSupportPolicy'
            : 'OrderConfirmation.contactUsMsg',
      )}{' '}
      <TextLink style={styles.link} onPress={call}>
        {number && keepLeftToRight(number)}
      </TextLink>
    </Text>
  );
}

const Styles = ({ text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    text: { ...typography.content_regular, color: text.text_body },
    link: { ...typography.content_bold, color: text.action },
  });
