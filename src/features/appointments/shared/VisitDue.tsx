import { Text, type StyleProp, type TextStyle } from 'react-native';
import { getPriceWithCurrency } from '@/base/helpers/money';
import { useText } from '@/base/texts/text';
import { useCurrency } from '@/components/money/useCurrency';

interface Props {
  /** In the currency. */
  amount: number | string;
  isPaidThere: boolean;
  style?: StyleProp<TextStyle>;
}

/** What still has to be paid for a coming visit, and where. */
export function VisitDue({ amount, isPaidThere, style }: Props) {
  const t = useText();
  const written = getPriceWithCurrency(amount, useCurrency());
  return (
    <Text style={style}>
      {t(isPaidThere ? 'VisitStatus.dueThere' : 'VisitStatus.due', { amount: written })}
    </Text>
  );
}
