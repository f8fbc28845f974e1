/*
 * Shows the fee on one side and a submit button on the other. The component keeps no state: the
 * caller decides the fee, the button's title and whether it can be pressed. The amount is wrapped
 * in SensitiveView in both cases, whether it is a price or the text that replaces it.
 */
import { StyleSheet, Text, View } from 'react-native';
import { useText } from '@/base/texts/text';
import { useCustomTheme } from '@/base/theme/orbisk';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { ThemedSubmitButton } from '@/components/buttons/ThemedSubmitButton';
import { Price } from '@/components/money/Price';
import { SensitiveView } from '@/platform/analytics/sessionRecording';
import { writtenAmount } from '@/features/payment/shared/amounts';
import { useCurrency } from '@/components/money/useCurrency';

interface Props {
  /** Whole minor units. */
  fee?: number;
  /** Says why there is no fee. */
  noFee: string;
  /**
   * Displayed as it is, like `noFee`, so the caller passes translated text and not a text key.
   */
  title: string;
  isDisabled: boolean;
  onPress: () => void;
}

/** What is due, and the one button that leads on. */
export function BookBar({ fee, noFee, title, isDisabled, onPress }: Props) {
  const t = useText();
  const styles = Styles(useTokenizedTheme());
  const currency = useCurrency();
  // Only undefined brings up `noFee`. A fee of 0 is a known amount and appears as a price.
  return (
    <View style={styles.bar}>
      <View>
        <Text style={styles.label}>{t('Checkout.feeText')}</Text>
        <SensitiveView>
          {fee === undefined ? (
            <Text style={styles.open}>{noFee}</Text>
          ) : (
            <Price amount={writtenAmount(fee)} currency={currency} size="large" />
          )}
        </SensitiveView>
      </View>
      <View style={styles.button}>
        <ThemedSubmitButton theme={useCustomTheme()} title={title} disabled={isDisabled} onPress={onPress} />
      </View>
    </View>
  );
}

/**
 * If the fee and a button of at least 160 don't fit side by side, the button wraps below and grows
 * to fill its row.
 */
const Styles = ({ text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    bar: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', columnGap: 24, rowGap: 8 },
    label: { ...typography.footer_medium, color: text.text_body },
    open: { ...typography.content_semibold, color: text.text_heading },
    button: { flexGrow: 1, minWidth: 160 },
  });
