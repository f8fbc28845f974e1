import { StyleSheet, Text } from 'react-native';
import { DATE_FORMATTER } from '@/base/constants/app';
import { getFormattedTextParts } from '@/base/helpers/boldText';
import { formatMarketTimeWithZone } from '@/base/helpers/formatMarketTime';
import { usePeriodicValue } from '@/base/navigation/usePeriodicValue';
import { useText, type GetText } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { serverNow } from '@/server/network/clock';
import { isPaymentAwaited } from './shownState';
import type { VisitNow } from './visitNow';

const MINUTE = 60_000;

function wordsFor(t: GetText, visit: VisitNow, now: number) {
  const { start, end, isOnline } = visit;
  if (Date.parse(start) <= now)
    return (
      isOnline &&
      end &&
      t('PaymentReminder.begun', { time: formatMarketTimeWithZone(end, DATE_FORMATTER.hhmmA) })
    );
  const time = formatMarketTimeWithZone(start, DATE_FORMATTER.dddDDMMMYYYYhhmmA);
  return (
    isPaymentAwaited(visit) && t(isOnline ? 'PaymentReminder.video' : 'PaymentReminder.inPerson', { time })
  );
}

/** Until when an appointment has to be paid, where its patient can do that, and how long a call lasts that has begun. */
export function PaymentReminder({ visit }: { visit: VisitNow }) {
  const t = useText();
  const styles = Styles(useTokenizedTheme());
  // Somebody may look at it, or at their checkout, until the call begins.
  const now = usePeriodicValue(serverNow, MINUTE);
  const text = visit.pay === 'now' && wordsFor(t, visit, now);
  if (!text) return null;
  return (
    <Text style={styles.text}>
      {getFormattedTextParts(text).map(part =>
        part.isBold ? (
          <Text key={part.text} style={styles.time}>
            {part.text}
          </Text>
        ) : (
          part.text
        ),
      )}
    </Text>
  );
}

const Styles = ({ colors, text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    text: {
      ...typography.content_regular,
      padding: 12,
      borderRadius: 8,
      backgroundColor: colors.status_error_50,
      color: text.text_heading,
    },
    time: typography.content_bold,
  });
