import { getPriceWithCurrency } from '@/base/helpers/money';
import { useText } from '@/base/texts/text';
import { useCurrency } from '@/components/money/useCurrency';
import { useCharge } from './moneyOf';

/** What comes back for a thing that is called off, where to and when, as far as this device knows. */
export function useMoneyBack(kind: string, id: string) {
  const t = useText();
  const currency = useCurrency();
  const charge = useCharge(kind, id);
  return charge === undefined
    ? t('Payment.comesBack')
    : t('Payment.amountComesBack', { amount: getPriceWithCurrency(charge / 100, currency) });
}
