import { StyleSheet, Text, View } from 'react-native';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { AutomationIds } from '@/components/automation/automationIds';
import { renderAutomationIDs } from '@/components/automation/ids';
import { ThemedSubmitButton } from '@/components/buttons/ThemedSubmitButton';
import { Price } from '@/components/money/Price';

interface Props {
  /** The amount to pay: undefined while it isn't known, and null if the app couldn't load it. */
  amount?: number | string | null;
  /** By default the currency of the market. */
  currency?: string;
  /** The price before the discount. */
  previousPrice?: number;
  /** Shown under the amount, for example how much the buyer saves. */
  note?: string;
  title: string;
  isDisabled?: boolean;
  onPress: () => void;
}

/** The price of a package, next to the button that continues. */
export function BuyBar({ amount, currency, previousPrice, note, title, isDisabled, onPress }: Props) {
  const styles = Styles(useTokenizedTheme());
  const t = useText();
  return (
    <View style={styles.bar}>
      {amount !== null && (
        <View style={styles.prices} {...renderAutomationIDs('net_price')}>
          {amount === undefined ? (
            <Text style={styles.note}>{t('Checkout.underProcess')}</Text>
          ) : (
            <Price amount={amount} previousAmount={previousPrice} currency={currency} size="large" />
          )}
          {!!note && (
            <Text style={styles.note} {...renderAutomationIDs('saves_amount')}>
              {note}
            </Text>
          )}
        </View>
      )}
      <View style={styles.button}>
        <ThemedSubmitButton
          title={title}
          disabled={isDisabled}
          onPress={onPress}
          textAutomationID={renderAutomationIDs(AutomationIds.PACKAGES.PRIMARY_BUTTON)}
        />
      </View>
    </View>
  );
}

const Styles = ({ text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    bar: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', columnGap: 16, rowGap: 8 },
    prices: { flexShrink: 1 },
    note: { ...typography.content_semibold, color: text.text_highlight_primary },
    button: { flexGrow: 1, minWidth: 140 },
  });
