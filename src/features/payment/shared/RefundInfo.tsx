import { getPriceWithCurrency } from '@/base/helpers/money';
import { useText, type TextKey } from '@/base/texts/text';
import { useTokenizedTheme } from '@/base/theme/tokenized';
import { TextLink } from '@/components/buttons/TextLink';
import { useCurrency } from '@/components/money/useCurrency';
import { MoneyCard } from './MoneyCard';
import { isPayable, type PaymentStatusOrConfirmed } from './paymentStatusOf';

interface Back {
  /** The state of the payment, before or after the cancellation. */
  money: PaymentStatusOrConfirmed;
  /** What was paid or comes back, in whole minor units. Undefined if unknown, 0 if there was nothing to pay. */
  amount?: number;
  /** The amount is an upper limit, as when only some products of an order are returned. */
  isMost?: boolean;
}

/** The text that says what happens to the money; undefined when none can have been paid. */
export function refundText({ money, amount, isMost }: Back): TextKey<'amount'> | undefined {
  if (money === 'atBank' || money === 'unknown' || money === 'mayGoBack') return 'Payment.mayGoBack';
  if (money === 'owed' || isPayable(money) || amount === 0) return undefined;
  if (amount === undefined && money !== 'returned') return 'Payment.comesBack';
  if (money === 'cancelled' || money === 'returned') return 'Payment.goesBack';
  return isMost ? 'Payment.mostGoesBack' : 'Payment.willGoBack';
}

interface Props extends Back {
  /** That in which it was paid. */
  currency?: string;
  /** The part that comes back as points, as an amount of money in whole minor units. */
  points?: number;
  /** The cancellation policy, if there is one. */
  policy?: { title: string; open: () => unknown };
}

/** Tells how much money comes back after a cancellation, where to, and when. */
export function RefundInfo({ points = 0, policy, currency: paidIn, ...back }: Props) {
  const t = useText();
  const { text, typography } = useTokenizedTheme();
  const inMarket = useCurrency();
  const currency = paidIn || inMarket;
  const { amount = 0 } = back;
  const words = refundText(back);
  return (
    <>
      {(!!words || !!policy) && (
        <MoneyCard
          amount={words === 'Payment.goesBack' && amount ? amount / 100 : undefined}
          currency={currency}
        >
          {!!words && t(words, { amount: getPriceWithCurrency(amount / 100, currency) })}
          {!!words && !!policy && ' '}
          {policy && (
            <TextLink
              onPress={() => void policy.open()}
              style={{ ...typography.content_bold, color: text.action }}
            >
              {policy.title}
            </TextLink>
          )}
        </MoneyCard>
      )}
      {points > 0 && (
        <MoneyCard amount={points / 100} currency={currency}>
          {t('Payment.pointsGoBack')}
        </MoneyCard>
      )}
    </>
  );
}
