import { useNavigation } from '@react-navigation/native';
import { useText } from '@/base/texts/text';
import { ThemedSubmitButton, type ThemedSubmitButtonProps } from '@/components/buttons/ThemedSubmitButton';
import { isPayable } from '@/features/payment/shared/paymentStatusOf';
import { errorToast } from '@/server/network/toasts';
import { useMutation } from '@/server/network/useMutation';
import type { Order, OrderSummary } from '../../data/order';
import { isOrderUnpaid } from '../logic/orderMoney';
import { readOrder } from '../logic/readOrder';
import { useOrderMoney } from '../logic/useOrderMoney';
import type { useReorderProcess } from '../logic/useReorderProcess';

interface Props extends Pick<ThemedSubmitButtonProps, 'type' | 'itemName'> {
  order: OrderSummary | Order;
  reorder: ReturnType<typeof useReorderProcess>;
}

/** The prescription from which an order can be repeated. A list doesn't know it, so the order is read first. */
async function prescriptionOf(order: Props['order']) {
  if (!order.rxOrder || 'package_details' in order) return (order as Order).encounterId;
  const { order_id, rxOrder: isRxOrder, flash: isFlash } = order;
  return (await readOrder({ order_id, isRxOrder, isFlash })).encounterId;
}

/** Orders the same again. What waits for its payment is still in the cart, and is paid from there. */
export function OrderAgain({ order, reorder, ...look }: Props) {
  const t = useText();
  const { isFocused, navigate } = useNavigation();
  const money = useOrderMoney(order);
  const beginning = useMutation(async () => {
    try {
      const encounterId = await prescriptionOf(order);
      if (!isFocused()) return;
      // There the insurance pays its share, and nobody asks for a photo of the prescription.
      if (encounterId) navigate('PrescriptionDetails', { encounterId });
      else reorder.handleReorder(order);
    } catch (error) {
      errorToast(error);
    }
  });
  if (!isOrderUnpaid(order))
    return (
      <ThemedSubmitButton
        {...look}
        title={t('MyOrders.reorder')}
        disabled={reorder.isPending || beginning.isPending}
        onPress={() => void beginning.mutate()}
      />
    );
  return (
    isPayable(money) && <ThemedSubmitButton {...look} title={t('MyOrders.pay')} onPress={reorder.openCart} />
  );
}
