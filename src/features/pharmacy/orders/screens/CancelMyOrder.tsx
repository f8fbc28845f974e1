import type { ScreenProps } from '@/base/navigation/routes';
import { useText } from '@/base/texts/text';
import { CancellingPage } from '../components/CancellingPage';
import { OrderedItems } from '../components/OrderedItems';
import { useCancelOrder } from '../logic/useCancelOrder';

/** Calls off a whole order. */
export function CancelMyOrder({ route: { params } }: ScreenProps<'CancelMyOrder'>) {
  const { orderDetail: order } = params;
  const t = useText();
  const cancelling = useCancelOrder(order);
  const title = t('MyOrderDetails.CancelOrder');
  return (
    <CancellingPage
      title={title}
      action={title}
      order={order}
      cancelling={cancelling}
      onSubmit={() => cancelling.submit()}
    >
      <OrderedItems order={order} />
    </CancellingPage>
  );
}
