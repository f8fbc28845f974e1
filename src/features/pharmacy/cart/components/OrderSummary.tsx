import { useSelector } from 'react-redux';
import { useText } from '@/base/texts/text';
import { PaymentSummaryView } from '@/components/money/PaymentSummaryView';
import { checkoutPromotionBreakdownSelector } from '@/server/configuration/appConfig';
import type { PharmacyCart } from '../../data/pharmacyCart';
import { cartView } from '../../shared/cartView';
import { summaryRows } from '../logic/summaryRows';

interface Props {
  cart: PharmacyCart;
  /** At the checkout: the fee, the points and the rest to pay. */
  payment?: Parameters<typeof summaryRows>[4];
}

/** The price of the cart, with all its parts. */
export function OrderSummary({ cart, payment }: Props) {
  const t = useText();
  const isDetailed = useSelector(checkoutPromotionBreakdownSelector);
  return (
    <PaymentSummaryView
      title={t('OrderSummary.title')}
      currency={cart.currency ?? ''}
      paymentData={summaryRows(t, cart, cartView(cart), isDetailed, payment)}
    />
  );
}
