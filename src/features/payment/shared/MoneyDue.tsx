/*
 * Tells the buyer that money is still owed and offers two ways to get it: asking again, or a phone
 * call. The refund itself is run by the caller's useGivingBack, whose result comes in as a prop;
 * here it is only read and triggered.
 */
import { StyleSheet, Text, View } from 'react-native';
import { openDielpad } from '@/base/helpers/linksOpen';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { ThemedSubmitButton } from '@/components/buttons/ThemedSubmitButton';
import { useSupportNumber } from '@/components/headers/useSupportNumber';
import type { useGivingBack } from './useGivingBack';

interface Props {
  /**
   * Taken from the hook's return type, so a change to the hook shows up here as a type error. The
   * import is type-only and loads nothing at runtime.
   */
  refund: ReturnType<typeof useGivingBack>;
  /** The number to call, if it isn't the general one. */
  number?: string;
}

/** For a refund that hasn't worked yet: a button to ask again, and a number to call. */
export function MoneyDue({ refund, number: own }: Props) {
  const t = useText();
  const styles = Styles(useTokenizedTheme());
  // Without a number the call button is left out. While a request is running, only the button that
  // asks again is disabled, so the buyer can still call.
  const number = useSupportNumber(own);
  return (
    <View style={styles.card}>
      <Text style={styles.text} accessibilityRole="alert">
        {t('Payment.owed')}
      </Text>
      <ThemedSubmitButton
        type="secondary_L"
        title={t('Payment.askAgain')}
        disabled={refund.isActing}
        onPress={refund.ask}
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
