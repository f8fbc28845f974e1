import { getPriceWithCurrency } from '@/base/helpers/money';
import { useText, type TextKey } from '@/base/texts/text';
import { useTokenizedTheme } from '@/base/theme/tokenized';
import { TextLink } from '@/components/buttons/TextLink';
import { useCurrency } from '@/components/money/useCurrency';
import { MoneyCard } from './MoneyCard';
import { isPayable, type PaymentStatusOrConfirmed } from './paymentStatusOf';

interface Refund {
  /** The state of the payment, before or after the cancellation. */
  paymentStatus: PaymentStatusOrConfirmed;
  /**
   * The amount that was paid or is refunded, in whole minor units. Undefined if unknown, 0 if there was nothing to pay.
   */
  amount?: number;
  /** The amount is an upper limit, for example if only some products of an order are returned. */
  isUpperLimit?: boolean;
}

/** The text that says what happens to the money; undefined when none can have been paid. */
export function refundText({ paymentStatus, amount, isUpperLimit }: Refund): TextKey<'amount'> | undefined {
  if (paymentStatus === 'atBank' || paymentStatus === 'unknown' || paymentStatus === 'refundPossible')
    return 'Payment.mayGoBack';
  if (paymentStatus === 'refundDue' || isPayable(paymentStatus) || amount === 0) return undefined;
  if (amount === undefined && paymentStatus !== 'refunded') return 'Payment.comesBack';
  if (paymentStatus === 'cancelled' || paymentStatus === 'refunded') return 'Payment.goesBack';
  return isUpperLimit ? 'Payment.mostGoesBack' : 'Payment.willGoBack';
}

interface Props extends Refund {
  /** The currency in which the order was paid. */
  currency?: string;
  /** The part that is refunded as points, as an amount of money in whole minor units. */
  points?: number;
  /** The cancellation policy, if there is one. */
  policy?: { title: string; open: () => unknown };
}

/** Tells how much money is refunded after a cancellation, where to, and when. */
export function RefundInfo({ points = 0, policy, currency: paidIn, ...refund }: Props) {
  const t = useText();
  const { text, typography } = useTokenizedTheme();
  const marketCurrency = useCurrency();
  const currency = paidIn || marketCurrency;
  const { amount = 0 } = refund;
  const textKey = refundText(refund);
  return (
    <>
      {(!!textKey || !!policy) && (
        <MoneyCard
          amount={textKey === 'Payment.goesBack' && amount ? amount / 100 : undefined}
          currency={currency}
        >
          {!!textKey && t(textKey, { amount: getPriceWithCurrency(amount / 100, currency) })}
          {!!textKey && !!policy && ' '}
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
