import { Text, type StyleProp, type TextStyle } from 'react-native';
import { getPriceWithCurrency } from '@/base/helpers/money';
import { useText } from '@/base/texts/text';
import { useCurrency } from '@/components/money/useCurrency';

interface Props {
  /** In the main unit of the currency, for example dirhams. */
  amount: number | string;
  isPaidOnSite: boolean;
  style?: StyleProp<TextStyle>;
}

/** Shows how much has to be paid for a coming visit, and where. */
export function VisitDue({ amount, isPaidOnSite, style }: Props) {
  const t = useText();
  const price = getPriceWithCurrency(amount, useCurrency());
  return (
    <Text style={style}>
      {t(isPaidOnSite ? 'VisitStatus.dueThere' : 'VisitStatus.due', { amount: price })}
    </Text>
  );
}
