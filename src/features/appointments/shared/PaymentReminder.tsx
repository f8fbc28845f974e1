import { useState } from 'react';
import { StyleSheet, Text } from 'react-native';
import { DATE_FORMATTER } from '@/base/constants/app';
import { marketMoment } from '@/base/helpers/marketMoment';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { isPaymentAwaited } from './canPayNow';

interface Props {
  /** As the server writes it. */
  status?: string;
  start: string;
  isVideo: boolean;
}

/** Until when an appointment has to be paid. */
export function PaymentReminder({ status, start, isVideo }: Props) {
  const t = useText();
  const styles = Styles(useTokenizedTheme());
  const [seenAt] = useState(Date.now);
  if (!isPaymentAwaited({ status }) || Date.parse(start) < seenAt) return null;
  const [before, after] = t(isVideo ? 'PaymentReminder.video' : 'PaymentReminder.inPerson').split('<time>');
  return (
    <Text style={styles.text}>
      {before}
      <Text style={styles.time}>{marketMoment(start, DATE_FORMATTER.dddDDMMMYYYYhhmmA)}</Text>
      {after}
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
