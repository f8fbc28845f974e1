import { StyleSheet, Text, View } from 'react-native';
import { capitalizeFirstLetter, capitalizeName } from '@/base/helpers/capitals';
import { useFamilyMemberName } from '@/base/helpers/relationships';
import { preventLineBreaks } from '@/base/texts/preventLineBreaks';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { formatFullDate } from '@/components/booking/dayNames';
import { joinLabels } from '@/components/visibility/joinLabels';
import { SensitiveView } from '@/platform/analytics/sessionRecording';
import type { HomeVisit, HomecareBooking } from '../data/bookingRecord';
import { awaitsSessions, visitsAhead } from '../logic/visitsAhead';
import { periodName } from '../shared/periodName';

/**
 * A booking in a few lines: each visit that is still to come, or all visits if they are over, and who comes once that
 * is known. Further sessions of a package have no date yet.
 */
export function BookingSummary({ booking }: { booking: HomecareBooking }) {
  const t = useText();
  const styles = Styles(useTokenizedTheme());
  const getFamilyMemberName = useFamilyMemberName();
  const { customerId, name } = booking.customerInfo ?? {};
  const isOver = awaitsSessions(booking);
  return (
    <SensitiveView style={styles.visits}>
      {isOver && <Text style={styles.date}>{t('ComingVisits.toArrange')}</Text>}
      {visitsAhead(booking).map(visit => (
        <VisitLines key={visit.consignmentId} visit={visit} isOver={isOver} />
      ))}
      <Text numberOfLines={2} style={styles.text}>
        {getFamilyMemberName({ id: customerId, name: capitalizeName(name) })}
      </Text>
    </SensitiveView>
  );
}

/**
 * The time of a visit, its services, and who comes. If further sessions still have to be arranged, only the services.
 */
function VisitLines({ visit, isOver }: { visit: HomeVisit; isOver: boolean }) {
  const styles = Styles(useTokenizedTheme());
  const { bookedservices = [], serviceProviders = [], serviceDateTime, schedule, status } = visit;
  const day = serviceDateTime?.slice(0, 10);
  const dayAndPeriod = [day && formatFullDate(day), capitalizeFirstLetter(periodName(schedule, day))];
  const hasPeople = !isOver && status?.toUpperCase() !== 'CANCELLED' && serviceProviders.length > 0;
  return (
    <View style={styles.lines}>
      {!isOver && <Text style={styles.date}>{dayAndPeriod.filter(Boolean).join(' · ')}</Text>}
      <Text numberOfLines={1} style={styles.text}>
        {preventLineBreaks(joinLabels(...new Set(bookedservices.map(({ serviceName }) => serviceName))))}
      </Text>
      {hasPeople && (
        <Text numberOfLines={1} style={styles.text}>
          {joinLabels(
            ...serviceProviders.map(({ name, profession }) => [name, profession].filter(Boolean).join(' · ')),
          )}
        </Text>
      )}
    </View>
  );
}

const Styles = ({ text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    visits: { gap: 12 },
    lines: { gap: 4 },
    date: { ...typography.subhead_bold, color: text.text_heading },
    text: { ...typography.content_regular, color: text.text_body },
  });
