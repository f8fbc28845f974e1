import { useNavigation } from '@react-navigation/native';
import { useText } from '@/base/texts/text';
import { ThemedSubmitButton, type ThemedSubmitButtonProps } from '@/components/buttons/ThemedSubmitButton';
import { isPayable } from '@/features/payment/shared/paymentStatusOf';
import { errorToast } from '@/server/network/toasts';
import { useMutation } from '@/server/network/useMutation';
import type { Order, OrderSummary } from '../../data/order';
import { isOrderUnpaid } from '../logic/orderMoney';
import { readOrder } from '../logic/readOrder';
import { useOrderPaymentStatus } from '../logic/useOrderPaymentStatus';
import type { useReorderProcess } from '../logic/useReorderProcess';

interface Props extends Pick<ThemedSubmitButtonProps, 'type' | 'itemName'> {
  order: OrderSummary | Order;
  reorder: ReturnType<typeof useReorderProcess>;
}

/** The visit whose prescription the order belongs to. Orders in a list lack this field, so the order is read first. */
async function getEncounterId(order: Props['order']) {
  if (!order.rxOrder || 'package_details' in order) return (order as Order).encounterId;
  const { order_id, rxOrder: isRxOrder, flash: isFlash } = order;
  return (await readOrder({ order_id, isRxOrder, isFlash })).encounterId;
}

/**
 * Orders the same products again. The products of an unpaid order are still in the cart, so its button opens the cart.
 */
export function ReorderButton({ order, reorder, ...rest }: Props) {
  const t = useText();
  const { isFocused, navigate } = useNavigation();
  const paymentStatus = useOrderPaymentStatus(order);
  const starting = useMutation(async () => {
    try {
      const encounterId = await getEncounterId(order);
      if (!isFocused()) return;
      // On the prescription's page, the insurance pays its share, and the buyer doesn't need to upload the
      // prescription.
      if (encounterId) navigate('PrescriptionDetails', { encounterId });
      else reorder.handleReorder(order);
    } catch (error) {
      errorToast(error);
    }
  });
  if (!isOrderUnpaid(order))
    return (
      <ThemedSubmitButton
        {...rest}
        title={t('MyOrders.reorder')}
        disabled={reorder.isPending || starting.isPending}
        onPress={() => void starting.mutateAsync()}
      />
    );
  return (
    isPayable(paymentStatus) && (
      <ThemedSubmitButton {...rest} title={t('MyOrders.pay')} onPress={reorder.openCart} />
    )
  );
}
