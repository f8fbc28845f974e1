/*
 * Reads the user's booked visits at home and whether there are past ones, and draws the bookings
 * as a row of tiles with a link to the past visits. The query runs readVisits for the signed-in
 * userId, and its state decides between an error with a retry, nothing at all, and a block with a
 * head and perhaps the row. One refetch serves both the retry button and the return to the screen.
 * The reader does the sorting, so the component draws the bookings in the order in which it gets
 * them.
 */
import { useNavigation } from '@react-navigation/native';
import { StyleSheet, Text, View } from 'react-native';
import { useSelector } from 'react-redux';
import { APPOINTMENT_TYPE } from '@/base/constants/appointments';
import { useOnReturn } from '@/base/navigation/useOnReturn';
import { signedInAccount } from '@/base/store/patient';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { HomecareAutomationIds } from '@/components/automation/homecareIds';
import { renderAutomationIDs } from '@/components/automation/ids';
import { Press } from '@/components/buttons/Press';
import { CardRow } from '@/components/carousel/CardRow';
import { SectionError } from '@/components/screen/SectionError';
import { useQuery } from '@/server/network/useQuery';
import { sendRequest } from '@/server/network/wrapper';
import { BookingTile } from '../components/BookingTile';
import type { HomecareBooking } from '../data/bookingRecord';
import { getCompletedOrders, getUpcomingOrders } from '../data/bookings';
import { sessionsToArrange, visitsAhead } from '../logic/visitsAhead';

/** More than anybody has booked at a time. */
const MOST = 100;

/** Sessions without a date are sorted to the end. */
const dateOf = (booking: HomecareBooking) =>
  sessionsToArrange(booking) ? '9999' : (visitsAhead(booking)[0]?.serviceDateTime ?? '');

/**
 * Rejects if the upcoming bookings can't be read, because Promise.all passes that error on. A
 * failed read of the completed ones becomes true instead, so it can't take the upcoming visits off
 * the screen.
 */
async function readVisits(id: string) {
  // The two requests run side by side. The second one just has to tell whether there is anything
  // to link to, so a limit of 1 is enough.
  const [coming, hasPast] = await Promise.all([
    sendRequest(getUpcomingOrders, {
      params: { id, limit: MOST, offset: 0, status: 'BOOKED' },
      showLoader: false,
    }),
    sendRequest(getCompletedOrders, { params: { id, limit: 1, offset: 0 }, showLoader: false }).then(
      past => past.length > 0,
      // Their page says itself that they can't be read.
      () => true,
    ),
  ]);
  // Sorting changes an array in place, so it is done on a copy. The dates are compared as text:
  // one that starts with 2026-01-18 comes before 2026-01-20, and '9999' comes after both. A
  // booking with neither a visit ahead nor sessions to arrange gets an empty text and comes first.
  return {
    coming: [...coming].sort((one, other) => dateOf(one).localeCompare(dateOf(other))),
    hasPast,
  };
}

/** The visits at home that are coming up, side by side, and the way to those of before. Without any it takes no room. */
export function ComingVisits() {
  const t = useText();
  const styles = Styles(useTokenizedTheme());
  const { navigate } = useNavigation();
  const { userId } = useSelector(signedInAccount);
  const read = useQuery(userId || null, readVisits);
  useOnReturn(read.refetch);
  // The error replaces the section only while there is nothing to show. If a later read fails but
  // data is still there, the visits stay.
  if (read.error && !read.data)
    return (
      <View style={styles.unread}>
        <SectionError message={t('ComingVisits.unread')} isLoading={read.isLoading} onRetry={read.refetch} />
      </View>
    );
  const { coming = [], hasPast = false } = read.data ?? {};
  if (!coming.length && !hasPast) return null;
  return (
    <View
      style={styles.block}
      {...renderAutomationIDs(HomecareAutomationIds.HC_HOMEPAGE.APPOINTMENT_CARD_VIEW)}
    >
      <View style={styles.head}>
        {coming.length > 0 && (
          <Text accessibilityRole="header" style={styles.title}>
            {t('ComingVisits.title')}
          </Text>
        )}
        {hasPast && (
          <Press accessibilityRole="link" onPress={() => navigate('PastCareVisits')} heldOpacity={0.6}>
            <Text style={styles.link}>{t('ComingVisits.past')}</Text>
          </Press>
        )}
      </View>
      {coming.length > 0 && (
        <CardRow
          hasLinks
          data={coming}
          keyExtractor={({ bookingId }) => bookingId}
          renderItem={({ item }) => (
            <BookingTile booking={item} orderType={APPOINTMENT_TYPE.UPCOMING} style={styles.card} />
          )}
        />
      )}
    </View>
  );
}

const Styles = ({ text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    block: { gap: 12, paddingTop: 16 },
    unread: { paddingHorizontal: 16, paddingTop: 16 },
    head: {
      flexDirection: 'row',
      flexWrap: 'wrap',
      alignItems: 'baseline',
      justifyContent: 'space-between',
      gap: 12,
      paddingHorizontal: 16,
    },
    title: { ...typography.subhead_bold, color: text.text_heading },
    link: { ...typography.content_bold, color: text.action },
    card: { width: 290 },
  });
