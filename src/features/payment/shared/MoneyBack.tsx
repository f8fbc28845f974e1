import { Text } from 'react-native';
import { getPriceWithCurrency } from '@/base/helpers/money';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme } from '@/base/theme/tokenized';
import { useCurrency } from '@/components/money/useCurrency';
import type { Money } from './moneyOf';

interface Props {
  money: Money;
  /** What was paid; nothing where it cost nothing. */
  amount: string;
}

/** Before something is called off: what becomes of the money for it. */
export function MoneyBack({ money, amount }: Props) {
  const t = useText();
  const { text, typography } = useTokenizedTheme();
  const currency = useCurrency();
  const isPaid = money === 'paid' && Number(amount) > 0;
  if (!isPaid && money !== 'atBank' && money !== 'unknown') return null;
  return (
    <Text style={{ ...typography.content_semibold, color: text.text_heading }}>
      {isPaid
        ? t('Payment.willGoBack', { amount: getPriceWithCurrency(amount, currency) })
        : t('Payment.mayGoBack')}
    </Text>
  );
}
