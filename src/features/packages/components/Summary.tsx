import { useText } from '@/base/texts/text';
import { AutomationIds } from '@/components/automation/automationIds';
import { PaymentSummaryView } from '@/components/money/PaymentSummaryView';

interface Props {
  /** The full price, and the one to pay, in whole minor units. */
  whole?: number;
  due?: number;
  currency: string;
  isOnline: boolean;
}

/** What a package costs, what one saves by paying online, and what that leaves. */
export function Summary({ whole, due, currency, isOnline }: Props) {
  const t = useText();
  if (due === undefined) return null;
  const saved = isOnline && whole !== undefined ? whole - due : 0;
  return (
    <PaymentSummaryView
      currency={currency}
      automation={AutomationIds.QUICK_BOOK_CHECKOUT.QUICKBOOK_ORDER_SUMMARY}
      paymentData={[
        ...(whole === undefined
          ? []
          : [{ label: t('servicePageCheckout.paymentSummary.orderValue'), value: whole / 100 }]),
        ...(saved > 0
          ? [{ label: t('PackageCheckout.onlineDiscount'), value: saved / 100, isDiscount: true }]
          : []),
        {
          label: t('Checkout.ToBePaid'),
          value: due / 100,
          note: t('servicePageCheckout.paymentSummary.vatPrice'),
          isBold: true,
        },
      ]}
    />
  );
}
