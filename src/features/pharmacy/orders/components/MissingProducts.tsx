import { useOnReturn } from '@/base/navigation/useOnReturn';
import { useText } from '@/base/texts/text';
import { SectionError } from '@/components/screen/SectionError';
import { Section } from '@/components/screen/Section';
import { useQuery } from '@/server/network/useQuery';
import { sendRequest } from '@/server/network/wrapper';
import type { Order } from '../../data/order';
import { getCancelledOrderDetails } from '../../data/tracking';
import { ORDER_STATUS_TYPE, statusKey } from '../logic/orderStatus';
import { OrderItemRow } from './OrderItemRow';

/** What the warehouse lacks of an order, as long as that holds it up. */
export function MissingProducts({ order }: { order: Order }) {
  const t = useText();
  const isHeldUp = statusKey(order.order_status) === ORDER_STATUS_TYPE.OUT_OF_STOCK;
  const read = useQuery(isHeldUp ? order.order_id : null, async orderId => {
    const { body } = await sendRequest(getCancelledOrderDetails, { params: { orderId }, showLoader: false });
    return body?.cancelledItems ?? [];
  });
  useOnReturn(read.refetch);
  if (!read.data)
    return (
      !!read.error && (
        <SectionError
          message={t('MyOrderDetails.missingUnread')}
          isLoading={read.isLoading}
          onRetry={read.refetch}
        />
      )
    );
  const ordered = order.package_details.flatMap(({ items }) => items);
  return (
    read.data.length > 0 && (
      <Section frame="padded" title={t('OrderState.missing')}>
        {read.data.map(({ sku, name, quantity: qty }) => (
          <OrderItemRow
            key={sku}
            item={{ name, qty, image_url: ordered.find(({ sku_id }) => sku_id === sku)?.image_url }}
          />
        ))}
      </Section>
    )
  );
}
