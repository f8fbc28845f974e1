import { useText } from '@/base/texts/text';
import { AutomationIds } from '@/components/automation/automationIds';
import { PaymentSummaryView } from '@/components/money/PaymentSummaryView';

interface Props {
  /** The full price and the price to pay, in whole minor units. */
  fullPrice?: number;
  amountDue?: number;
  currency: string;
  isOnline: boolean;
}

/** The price of a package, the discount for paying online, and the amount to pay. */
export function Summary({ fullPrice, amountDue, currency, isOnline }: Props) {
  const t = useText();
  if (amountDue === undefined) return null;
  const saved = isOnline && fullPrice !== undefined ? fullPrice - amountDue : 0;
  return (
    <PaymentSummaryView
      currency={currency}
      automation={AutomationIds.QUICK_BOOK_CHECKOUT.QUICKBOOK_ORDER_SUMMARY}
      paymentData={[
        ...(fullPrice === undefined
          ? []
          : [{ label: t('servicePageCheckout.paymentSummary.orderValue'), value: fullPrice / 100 }]),
        ...(saved > 0
          ? [{ label: t('PackageCheckout.onlineDiscount'), value: saved / 100, isDiscount: true }]
          : []),
        {
          label: t('Checkout.ToBePaid'),
          value: amountDue / 100,
          note: t('servicePageCheckout.paymentSummary.vatPrice'),
          isBold: true,
        },
      ]}
    />
  );
}
