import { StyleSheet, Text } from 'react-native';
import { DATE_FORMATTER } from '@/base/constants/app';
import { getFormattedTextParts } from '@/base/helpers/boldText';
import { formatMarketTimeWithZone } from '@/base/helpers/formatMarketTime';
import { usePeriodicValue } from '@/base/navigation/usePeriodicValue';
import { useText, type GetText } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { serverNow } from '@/server/network/clock';
import type { VisitWithPayment } from './addPaymentToVisit';
import { isPaymentAwaited } from './bookingState';

const MINUTE = 60_000;

function getReminder(t: GetText, visit: VisitWithPayment, now: number) {
  const { start, end, isOnline, payable } = visit;
  if (Date.parse(start) <= now)
    return (
      payable === 'now' &&
      isOnline &&
      end &&
      t('PaymentReminder.begun', { time: formatMarketTimeWithZone(end, DATE_FORMATTER.hhmmA) })
    );
  const time = formatMarketTimeWithZone(start, DATE_FORMATTER.dddDDMMMYYYYhhmmA);
  // The fee is still unknown, so the patient can't pay yet.
  if (payable === 'later') return isOnline && t('PaymentReminder.feeOpen', { time });
  return (
    isPaymentAwaited(visit) && t(isOnline ? 'PaymentReminder.video' : 'PaymentReminder.inPerson', { time })
  );
}

/**
 * Reminds the patient until when an unpaid appointment has to be paid, and where. If a video call has begun already,
 * says when the call ends.
 */
export function PaymentReminder({ visit }: { visit: VisitWithPayment }) {
  const t = useText();
  const styles = Styles(useTokenizedTheme());
  // The patient may keep this screen or the checkout open until the call begins.
  const now = usePeriodicValue(serverNow, MINUTE);
  const text = visit.payable && getReminder(t, visit, now);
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
