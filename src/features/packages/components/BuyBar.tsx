import { StyleSheet, Text, View } from 'react-native';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { AutomationIds } from '@/components/automation/automationIds';
import { renderAutomationIDs } from '@/components/automation/ids';
import { ThemedSubmitButton } from '@/components/buttons/ThemedSubmitButton';
import { Price } from '@/components/money/Price';

interface Props {
  /** The amount to pay; undefined until it is known, and null if it can't be had. */
  amount?: number | string | null;
  /** That of the market, if nothing is said. */
  currency?: string;
  /** What it cost before. */
  before?: number;
  /** Under the amount: what one saves. */
  note?: string;
  title: string;
  isDisabled?: boolean;
  onPress: () => void;
}

/** What a package costs, and the one button that leads on. */
export function BuyBar({ amount, currency, before, note, title, isDisabled, onPress }: Props) {
  const styles = Styles(useTokenizedTheme());
  const t = useText();
  return (
    <View style={styles.bar}>
      {amount !== null && (
        <View style={styles.prices} {...renderAutomationIDs('net_price')}>
          {amount === undefined ? (
            <Text style={styles.note}>{t('Checkout.underProcess')}</Text>
          ) : (
            <Price amount={amount} previousAmount={before} currency={currency} size="large" />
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
