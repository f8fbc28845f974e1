import { useNavigation } from '@react-navigation/native';
import { StyleSheet, Text } from 'react-native';
import { useSelector } from 'react-redux';
import { APPOINTMENT_TYPE } from '@/base/constants/appointments';
import { capitalizeFirstLetter, capitalizeName } from '@/base/helpers/capitals';
import { useWhenSeen } from '@/base/navigation/useWhenSeen';
import { loggedInUserSelector } from '@/base/store/slices/userPreferences';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { wholeDate } from '@/components/booking/dayNames';
import { Press } from '@/components/buttons/Press';
import { CardRow } from '@/components/carousel/CardRow';
import { SensitiveView } from '@/platform/analytics/sessionRecording';
import { useRead } from '@/server/network/useRead';
import { ask } from '@/server/network/wrapper';
import { getUpcomingOrders } from '../data/bookings';
import { isPast } from '../logic/homecareVisits';
import { periodName } from '../logic/periodName';

const { UPCOMING } = APPOINTMENT_TYPE;
const readBookings = (id: string) =>
  ask(getUpcomingOrders, { params: { id, limit: 10, offset: 0, status: 'BOOKED' }, showLoader: false });

/** The visits at home that are coming up, side by side. Without any it takes no room. */
export function ComingVisits() {
  const t = useText();
  const styles = Styles(useTokenizedTheme());
  const { navigate } = useNavigation();
  const { userId } = useSelector(loggedInUserSelector());
  const read = useRead(userId || null, readBookings);
  useWhenSeen(read.readAgain);
  if (!read.data?.length) return null;
  return (
    <SensitiveView style={styles.block}>
      <Text accessibilityRole="header" style={styles.title}>
        {t('ComingVisits.title')}
      </Text>
      <CardRow
        hasLinks
        data={read.data}
        keyExtractor={({ bookingId }) => bookingId}
        renderItem={({ item: { bookingId, consignments = [], customerInfo } }) => {
          const next = consignments.find(({ status }) => !isPast(status)) ?? consignments[0];
          return (
            <Press
              onPress={() =>
                navigate('HomecareAppointmentDetails', {
                  id: bookingId,
                  selectedAppoinmentType: UPCOMING,
                  orderType: UPCOMING,
                })
              }
              heldOpacity={0.6}
              style={styles.card}
            >
              <Text style={styles.date}>
                {[
                  next?.serviceDateTime && wholeDate(next.serviceDateTime.slice(0, 10)),
                  capitalizeFirstLetter(periodName(next?.schedule)),
                ]
                  .filter(Boolean)
                  .join(' · ')}
              </Text>
              <Text numberOfLines={1} style={styles.text}>
                {next?.bookedservices?.map(({ serviceName }) => serviceName).join(', ')}
              </Text>
              <Text numberOfLines={1} style={styles.text}>
                {capitalizeName(customerInfo?.name)}
              </Text>
            </Press>
          );
        }}
      />
    </SensitiveView>
  );
}

const Styles = ({ border, surface, text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    block: { gap: 12, paddingTop: 16 },
    title: { ...typography.headline_bold, paddingHorizontal: 16, color: text.text_heading },
    card: {
      width: 260,
      gap: 4,
      padding: 16,
      borderWidth: 1,
      borderRadius: 12,
      borderColor: border.border_default,
      backgroundColor: surface.surface_card,
    },
    date: { ...typography.subhead_bold, color: text.text_heading },
    text: { ...typography.content_regular, color: text.text_body },
  });
