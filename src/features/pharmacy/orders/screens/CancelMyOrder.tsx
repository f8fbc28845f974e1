import type { ScreenProps } from '@/base/navigation/routes';
import { useText } from '@/base/texts/text';
import { CancellingPage } from '../components/CancellingPage';
import { OrderItemRow } from '../components/OrderItemRow';
import { Section } from '../components/Section';
import { linesOf } from '../logic/packages';
import { useCancelling } from '../logic/useCancelling';

/** Calls off a whole order. */
export function CancelMyOrder({ route: { params } }: ScreenProps<'CancelMyOrder'>) {
  const { orderDetail: order } = params;
  const t = useText();
  const cancelling = useCancelling(order);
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
        <Section title={`${t('MyOrderDetails.orderTitle')}${order.order_id}`}>
          {items.map((item, index) => (
            <OrderItemRow key={index} item={item} currency={order.currency} />
          ))}
        </Section>
      )}
    </CancellingPage>
  );
}
