import type { ScreenProps } from '@/base/navigation/routes';
import { useText } from '@/base/texts/text';
import { CancellationForm } from '../components/CancellationForm';
import { OrderedItems } from '../components/OrderedItems';
import { useCancelOrder } from '../logic/useCancelOrder';

/** Cancels a whole order. */
export function CancelMyOrder({ route: { params } }: ScreenProps<'CancelMyOrder'>) {
  const { orderDetail: order } = params;
  const t = useText();
  const cancellation = useCancelOrder(order);
  const title = t('MyOrderDetails.CancelOrder');
  return (
    <CancellationForm
      title={title}
      action={title}
      order={order}
      cancellation={cancellation}
      onSubmit={() => cancellation.submit()}
    >
      <OrderedItems order={order} />
    </CancellationForm>
  );
}
