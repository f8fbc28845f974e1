import { useText } from '@/base/texts/text';
import { Section } from '@/components/screen/Section';
import type { Order } from '../../data/order';
import { orderTitle } from '../../logic/orderTitle';
import { getOrderItems } from '../logic/packages';
import { OrderItemRow } from './OrderItemRow';

/** The number and the products of an order. */
export function OrderedItems({ order }: { order: Order }) {
  const t = useText();
  const items = getOrderItems(order);
  return (
    items.length > 0 && (
      <Section frame="padded" title={orderTitle(t, order.order_id)}>
        {items.map((item, index) => (
          <OrderItemRow key={index} item={item} currency={order.currency} />
        ))}
      </Section>
    )
  );
}
