import { StyleSheet, Text, View } from 'react-native';
import { useText } from '@/base/texts/text';
import { useCustomTheme } from '@/base/theme/orbisk';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { ThemedSubmitButton } from '@/components/buttons/ThemedSubmitButton';
import { Price } from '@/components/money/Price';
import { SensitiveView } from '@/platform/analytics/sessionRecording';

interface Props {
  /** How many things it is for. */
  count: number;
  amount: number;
  currency: string;
  title: string;
  isDisabled?: boolean;
  isBusy?: boolean;
  onPress: () => void;
}

/** What it comes to, and the one button that leads on. */
export function PayBar({ count, amount, currency, ...button }: Props) {
  const t = useText();
  const styles = Styles(useTokenizedTheme());
  return (
    <View style={styles.bar}>
      <View>
        <Text style={styles.label}>{t('ShoppingList.products', { count })}</Text>
        <SensitiveView>
          <Price amount={amount} currency={currency} size="large" />
        </SensitiveView>
      </View>
      <View style={styles.button}>
        <ThemedSubmitButton
          theme={useCustomTheme()}
          title={button.title}
          disabled={button.isDisabled}
          isBusy={button.isBusy}
          onPress={button.onPress}
        />
      </View>
    </View>
  );
}

const Styles = ({ text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    bar: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', columnGap: 24, rowGap: 8 },
    label: { ...typography.footer_medium, color: text.text_body },
    button: { flexGrow: 1, minWidth: 160 },
  });
