import { StyleSheet, Text, View } from 'react-native';
import type { Picture } from '@/base/pictures/picture';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { renderAutomationIDs } from '@/components/automation/ids';
import { PharmacyAutomationIds } from '@/components/automation/pharmacyIds';
import { Graphic } from '@/components/images/Graphic';
import { Price } from '@/components/money/Price';

const { IMAGE, NAME, AMOUNT } = PharmacyAutomationIds.ORDER_PAYMENT;

interface Props {
  image: Picture;
  name: string;
  amount: number;
  /** Without a currency, the amount isn't shown. */
  currency?: string;
}

/** A payment or a refund: its method, with a picture, and its amount. */
export function MoneyRow({ image, name, amount, currency }: Props) {
  const styles = Styles(useTokenizedTheme());
  return (
    <View style={styles.row}>
      <Graphic source={image} style={styles.icon} {...renderAutomationIDs(IMAGE)} />
      <Text style={styles.name} {...renderAutomationIDs(NAME)}>
        {name}
      </Text>
      {!!currency && amount > 0 && (
        <View {...renderAutomationIDs(AMOUNT)}>
          <Price amount={amount} currency={currency} size="small" />
        </View>
      )}
    </View>
  );
}

const Styles = ({ text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    row: { flexDirection: 'row', alignItems: 'center', gap: 12 },
    icon: { width: 24, height: 24 },
    name: { ...typography.content_regular, flex: 1, color: text.text_heading },
  });
