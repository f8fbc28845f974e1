import { useText } from '@/base/texts/text';
import { ThemedSubmitButton, type ThemedSubmitButtonProps } from '@/components/buttons/ThemedSubmitButton';
import { isToPay } from '@/features/payment/shared/moneyOf';
import type { OrderSummary } from '../../data/order';
import { isOrderUnpaid } from '../logic/orderMoney';
import { useOrderMoney } from '../logic/useOrderMoney';
import type { useReorderProcess } from '../logic/useReorderProcess';

interface Props extends Pick<ThemedSubmitButtonProps, 'type' | 'about'> {
  order: OrderSummary;
  reorder: ReturnType<typeof useReorderProcess>;
}

/** Orders the same again. What waits for its payment is still in the cart, and is paid from there. */
export function OrderAgain({ order, reorder, ...look }: Props) {
  const t = useText();
  const money = useOrderMoney(order);
  if (!isOrderUnpaid(order))
    return (
      <ThemedSubmitButton
        {...look}
        title={t('MyOrders.reorder')}
        disabled={reorder.isActing}
        onPress={() => reorder.handleReorder(order)}
      />
    );
  return (
    isToPay(money) && <ThemedSubmitButton {...look} title={t('MyOrders.pay')} onPress={reorder.openCart} />
  );
}
