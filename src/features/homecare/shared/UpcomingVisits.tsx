/*
 * Loads the booked visits at home together with the answer to whether past ones exist, and shows
 * them as tiles below a title and a link. readVisits fetches and sorts, and the component turns
 * the state of the query into an error, an empty result or the block. The signed-in userId is what
 * the query is keyed on and what both requests are sent with. Retrying and coming back to the
 * screen go through the same refetch.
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
import { sendRequest } from '@/server/network/sendRequest';
import { useQuery } from '@/server/network/useQuery';
import { BookingTile } from '../components/BookingTile';
import type { HomecareBooking } from '../data/bookingRecord';
import { getCompletedOrders, getUpcomingOrders } from '../data/bookings';
import { awaitsSessions, visitsAhead } from '../logic/visitsAhead';

/** Nobody has more bookings than this at a time. */
const MAX_BOOKINGS = 100;

/** Sessions without a date are sorted to the end. */
const getSortDate = (booking: HomecareBooking) =>
  awaitsSessions(booking) ? '9999' : (visitsAhead(booking)[0]?.serviceDateTime ?? '');

/**
 * The two requests are treated differently on failure. Without the upcoming bookings the whole
 * read fails, and the component can offer a retry. Without the completed ones, hasPast is true, so
 * the link still leads to the screen that explains the problem.
 */
async function readVisits(id: string) {
  // Neither request waits for the other, and both turn the loader off. A single completed order
  // already proves that there are past visits, so no more are requested.
  const [coming, hasPast] = await Promise.all([
    sendRequest(getUpcomingOrders, {
      params: { id, limit: MAX_BOOKINGS, offset: 0, status: 'BOOKED' },
      showLoader: false,
    }),
    sendRequest(getCompletedOrders, { params: { id, limit: 1, offset: 0 }, showLoader: false }).then(
      past => past.length > 0,
      // The screen of past visits itself says that they can't be read.
      () => true,
    ),
  ]);
  // The copy keeps the answer of the request unchanged, as sort reorders its own array. The keys
  // are texts: a date that begins with 2026 sorts before '9999', so bookings that just have
  // sessions to arrange end up last. An empty key, for a booking without any visit ahead, sorts
  // first.
  return {
    coming: [...coming].sort((a, b) => getSortDate(a).localeCompare(getSortDate(b))),
    hasPast,
  };
}

/** The upcoming visits at home side by side, and a link to the past ones. Hidden if there are neither. */
export function UpcomingVisits() {
  const t = useText();
  const styles = Styles(useTokenizedTheme());
  const { navigate } = useNavigation();
  const { userId } = useSelector(signedInAccount);
  const query = useQuery(userId || null, readVisits);
  useOnReturn(query.refetch);
  // Data that is there wins over an error. A failed refetch therefore doesn't replace visits that
  // can still be shown.
  if (query.error && !query.data)
    return (
      <View style={styles.unread}>
        <SectionError
          message={t('ComingVisits.unread')}
          isLoading={query.isFetching}
          onRetry={query.refetch}
        />
      </View>
    );
  // Until the first answer arrives these defaults apply, and the section takes no room instead of
  // showing a placeholder.
  const { coming = [], hasPast = false } = query.data ?? {};
  if (!coming.length && !hasPast) return null;
  // The title and the row depend on upcoming visits, the link on past ones. With no upcoming
  // visits but some past ones, the head holds the link alone.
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
          <Press accessibilityRole="link" onPress={() => navigate('PastCareVisits')} pressedOpacity={0.6}>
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
