import { StyleSheet, Text } from 'react-native';
import { capitalizeFirstLetter, capitalizeName } from '@/base/helpers/capitals';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { wholeDate } from '@/components/booking/dayNames';
import { inOneBreath } from '@/components/visibility/inOneBreath';
import { SensitiveView } from '@/platform/analytics/sessionRecording';
import type { HomecareBooking } from '../data/bookingRecord';
import { nextVisit, sessionsToArrange } from '../logic/nextVisit';
import { periodName } from '../logic/periodName';

/**
 * A booking in a few lines: its next visit, or the last if all are over, and who comes once that is known. Further
 * sessions of a package have no date yet.
 */
export function BookingSummary({ booking }: { booking: HomecareBooking }) {
  const t = useText();
  const styles = Styles(useTokenizedTheme());
  const visit = nextVisit(booking);
  const when = [
    visit?.serviceDateTime && wholeDate(visit.serviceDateTime.slice(0, 10)),
    capitalizeFirstLetter(periodName(visit?.schedule)),
  ];
  const isCancelled = visit?.status?.toUpperCase() === 'CANCELLED';
  const toArrange = sessionsToArrange(booking);
  const people = (!isCancelled && !toArrange && visit?.serviceProviders) || [];
  return (
    <SensitiveView style={styles.lines}>
      <Text style={styles.date}>
        {toArrange ? t('ComingVisits.toArrange', { count: toArrange }) : when.filter(Boolean).join(' · ')}
      </Text>
      <Text numberOfLines={1} style={styles.text}>
        {inOneBreath(...(visit?.bookedservices ?? []).map(({ serviceName }) => serviceName))}
      </Text>
      <Text numberOfLines={1} style={styles.text}>
        {capitalizeName(booking.customerInfo?.name)}
      </Text>
      {people.length > 0 && (
        <Text numberOfLines={1} style={styles.text}>
          {inOneBreath(
            ...people.map(({ name, profession }) => [name, profession].filter(Boolean).join(' · ')),
          )}
        </Text>
      )}
    </SensitiveView>
  );
}

const Styles = ({ text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    lines: { gap: 4 },
    date: { ...typography.subhead_bold, color: text.text_heading },
    text: { ...typography.content_regular, color: text.text_body },
  });
