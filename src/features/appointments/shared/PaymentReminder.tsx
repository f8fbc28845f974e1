import { useState } from 'react';
import { StyleSheet, Text } from 'react-native';
import { DATE_FORMATTER } from '@/base/constants/app';
import { getFormattedTextParts } from '@/base/helpers/boldText';
import { zonedMoment } from '@/base/helpers/marketMoment';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { isPaymentAwaited } from './shownState';
import type { VisitNow } from './visitNow';

/** Until when an appointment has to be paid, where its patient can do that. */
export function PaymentReminder({ visit }: { visit: VisitNow }) {
  const t = useText();
  const styles = Styles(useTokenizedTheme());
  const [seenAt] = useState(Date.now);
  const { start, isOnline } = visit;
  if (visit.pay !== 'now' || !isPaymentAwaited(visit) || Date.parse(start) < seenAt) return null;
  const text = t(isOnline ? 'PaymentReminder.video' : 'PaymentReminder.inPerson', {
    time: zonedMoment(start, DATE_FORMATTER.dddDDMMMYYYYhhmmA),
  });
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
