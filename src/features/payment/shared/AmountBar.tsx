import { StyleSheet, Text, View } from 'react-native';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { AutomationIds } from '@/components/automation/automationIds';
import { renderAutomationIDs } from '@/components/automation/ids';
import { ThemedSubmitButton } from '@/components/buttons/ThemedSubmitButton';
import { Price } from '@/components/money/Price';
import { SensitiveView } from '@/platform/analytics/sessionRecording';
import { formatAmount } from './amounts';

const ids = AutomationIds.CHECKOUT;

interface Props {
  /** Says what the amount is, such as "Total". */
  label: string;
  /** Whole minor units. */
  amount?: number;
  /** The currency, if it isn't that of the market. */
  currency?: string;
  /** Shown while the amount is unknown. */
  placeholder?: string;
  title: string;
  isDisabled?: boolean;
  /** The automation id of the button. */
  automationId?: string;
  onPress: () => void;
}

/** Shows the amount due, and the button that continues. */
export function AmountBar({ label, amount, placeholder, title, isDisabled, onPress, ...rest }: Props) {
  const styles = Styles(useTokenizedTheme());
  return (
    <View style={styles.bar} {...renderAutomationIDs(ids.PAY_NOW_BUTTON_VIEW)}>
      <View>
        <Text style={styles.label}>{label}</Text>
        <SensitiveView {...renderAutomationIDs(ids.PAYMENT_AMOUNT)}>
          {amount === undefined ? (
            <Text style={styles.open}>{placeholder}</Text>
          ) : (
            <Price amount={formatAmount(amount)} currency={rest.currency} size="large" />
          )}
        </SensitiveView>
      </View>
      <View style={styles.button} {...renderAutomationIDs(rest.automationId ?? ids.CONFIRM_AND_PAY)}>
        <ThemedSubmitButton title={title} disabled={isDisabled} onPress={onPress} />
      </View>
    </View>
  );
}

const Styles = ({ text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    bar: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', columnGap: 24, rowGap: 8 },
    label: { ...typography.footer_medium, color: text.text_body },
    open: { ...typography.content_semibold, color: text.text_heading },
    button: { flexGrow: 1, minWidth: 160 },
  });
