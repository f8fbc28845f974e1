import { StyleSheet, Text, View } from 'react-native';
import { openDielpad } from '@/base/helpers/linksOpen';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { ThemedSubmitButton } from '@/components/buttons/ThemedSubmitButton';
import { useSupportNumber } from '@/components/headers/useSupportNumber';
import type { useRefund } from './useRefund';

interface Props {
  refund: ReturnType<typeof useRefund>;
  /** The phone number to call, if it isn't the general one. */
  number?: string;
  /** Whether an earlier request for the refund has failed. */
  hasFailed?: boolean;
}

/** For money that isn't being refunded yet: a button to request the refund, and a phone number to call. */
export function RefundRequest({ refund, number: customNumber, hasFailed = true }: Props) {
  const t = useText();
  const styles = Styles(useTokenizedTheme());
  const number = useSupportNumber(customNumber);
  return (
    <View style={styles.card}>
      <Text style={styles.text} accessibilityRole="alert">
        {t(hasFailed ? 'Payment.owed' : 'Payment.lost')}
      </Text>
      <ThemedSubmitButton
        type="secondary_L"
        title={t(hasFailed ? 'Payment.askAgain' : 'Payment.ask')}
        disabled={refund.isPending}
        onPress={refund.requestRefund}
      />
      {!!number && (
        <ThemedSubmitButton
          type="secondary_L"
          title={t('Payment.call')}
          onPress={() => void openDielpad(number)}
        />
      )}
    </View>
  );
}

const Styles = ({ border, text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    card: { gap: 12, padding: 16, borderWidth: 1, borderRadius: 8, borderColor: border.border_default },
    text: { ...typography.content_semibold, color: text.caution_action },
  });
