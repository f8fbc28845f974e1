/*
 * Reads and lists the products that hold up a delayed order. The order's status decides whether
 * its id or null goes to the query, and the answer is combined with the order's own packages to
 * find pictures.
 */
import { useOnReturn } from '@/base/navigation/useOnReturn';
import { useText } from '@/base/texts/text';
import { Section } from '@/components/screen/Section';
import { SectionError } from '@/components/screen/SectionError';
import { sendRequest } from '@/server/network/sendRequest';
import { useQuery } from '@/server/network/useQuery';
import type { Order } from '../../data/order';
import { getCancelledOrderDetails } from '../../data/tracking';
import { ORDER_STATUS_TYPE, statusKey } from '../logic/orderStatus';
import { OrderItemRow } from './OrderItemRow';

/** The products of an order that the warehouse doesn't have, as long as the order is delayed because of them. */
export function MissingProducts({ order }: { order: Order }) {
  const t = useText();
  const isDelayed = statusKey(order.order_status) === ORDER_STATUS_TYPE.OUT_OF_STOCK;
  // An answer without a list becomes an empty one, which counts as data and shows nothing, unlike
  // a failed read.
  const query = useQuery(isDelayed ? order.order_id : null, async orderId => {
    const { body } = await sendRequest(getCancelledOrderDetails, { params: { orderId }, showLoader: false });
    return body?.cancelledItems ?? [];
  });
  useOnReturn(query.refetch);
  // Without data there is either an error with a retry button or, while the first read runs,
  // nothing.
  if (!query.data)
    return (
      !!query.error && (
        <SectionError
          message={t('MyOrderDetails.missingUnread')}
          isLoading={query.isFetching}
          onRetry={query.refetch}
        />
      )
    );
  // The pictures are looked up by sku across all packages; a product without a match gets no
  // image_url.
  const orderedItems = order.package_details.flatMap(({ items }) => items);
  return (
    query.data.length > 0 && (
      <Section frame="padded" title={t('OrderState.missing')}>
        {query.data.map(({ sku, name, quantity: qty }) => (
          <OrderItemRow
            key={sku}
            item={{ name, qty, image_url: orderedItems.find(({ sku_id }) => sku_id === sku)?.image_url }}
          />
        ))}
      </Section>
    )
  );
}
