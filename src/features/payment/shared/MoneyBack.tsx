import { Text } from 'react-native';
import { getPriceWithCurrency } from '@/base/helpers/money';
import { useText, type TextKey } from '@/base/texts/text';
import { useTokenizedTheme } from '@/base/theme/tokenized';
import { useCurrency } from '@/components/money/useCurrency';
import { MoneyCard } from './MoneyCard';
import type { KnownMoney } from './moneyOf';

interface Back {
  /** How it stands, before something is called off and ever after. */
  money: KnownMoney;
  /** What was paid, or comes back, in whole minor units. Nothing where nobody knows; 0 where there was nothing to pay. */
  amount?: number;
  /** What comes back may be less, as for some products of an order. */
  isMost?: boolean;
}

/** What becomes of the money; nothing where none can have been paid. */
export function moneyBack({ money, amount, isMost }: Back): TextKey<'amount'> | undefined {
  if (money === 'atBank' || money === 'unknown') return 'Payment.mayGoBack';
  if (money === 'due' || money === 'failed' || amount === 0) return undefined;
  if (amount === undefined && money !== 'returned') return 'Payment.comesBack';
  if (money === 'cancelled' || money === 'returned') return 'Payment.goesBack';
  return isMost ? 'Payment.mostGoesBack' : 'Payment.willGoBack';
}

interface Props extends Back {
  /** What comes back as points, in whole minor units of money. */
  points?: number;
  /** What holds for whoever calls it off, where that is written. */
  policy?: { title: string; open: () => unknown };
}

/** How much comes back for what is called off, or can be: where to, and when. */
export function MoneyBack({ points = 0, policy, ...back }: Props) {
  const t = useText();
  const { text, typography } = useTokenizedTheme();
  const currency = useCurrency();
  const { amount = 0 } = back;
  const words = moneyBack(back);
  return (
    <>
      {(!!words || !!policy) && (
        <MoneyCard amount={words === 'Payment.goesBack' && amount ? amount / 100 : undefined}>
          {!!words && t(words, { amount: getPriceWithCurrency(amount / 100, currency) })}
          {!!words && !!policy && ' '}
          {policy && (
            <Text
              accessibilityRole="link"
              onPress={() => void policy.open()}
              style={{ ...typography.content_bold, color: text.action }}
            >
              {policy.title}
            </Text>
          )}
        </MoneyCard>
      )}
      {points > 0 && <MoneyCard amount={points / 100}>{t('Payment.pointsGoBack')}</MoneyCard>}
    </>
  );
}
