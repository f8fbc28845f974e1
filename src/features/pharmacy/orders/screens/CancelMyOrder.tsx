import type { ScreenProps } from '@/base/navigation/routes';
import { useText } from '@/base/texts/text';
import { Section } from '@/components/screen/Section';
import { CancellingPage } from '../components/CancellingPage';
import { OrderItemRow } from '../components/OrderItemRow';
import { linesOf } from '../logic/packages';
import { useCancelOrder } from '../logic/useCancelOrder';

/** Calls off a whole order. */
export function CancelMyOrder({ route: { params } }: ScreenProps<'CancelMyOrder'>) {
  const { orderDetail: order } = params;
  const t = useText();
  const cancelling = useCancelOrder(order);
  const items = linesOf(order);
  const title = t('MyOrderDetails.CancelOrder');
  return (
    <CancellingPage
      title={title}
      action={title}
      order={order}
      cancelling={cancelling}
      onSubmit={() => cancelling.submit()}
    >
      {items.length > 0 && (
        <Section frame="padded" title={`${t('MyOrderDetails.orderTitle')}${order.order_id}`}>
          {items.map((item, index) => (
            <OrderItemRow key={index} item={item} currency={order.currency} />
          ))}
        </Section>
      )}
    </CancellingPage>
  );
}
