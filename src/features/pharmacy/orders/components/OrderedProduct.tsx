import { focusedScreen } from '@/base/navigation/ref';
import { Press } from '@/components/buttons/Press';
import { useOpenProduct } from '../../shared/useOpenProduct';
import { OrderItemRow, type OrderItem } from './OrderItemRow';

interface Props {
  item: OrderItem & { sku: string; parent_sku?: string };
  currency: string;
  /** The shop has no page for this product. */
  hasNoPage?: boolean;
}

/** A product of an order. A press on it opens its page. */
export function OrderedProduct({ item, currency, hasNoPage }: Props) {
  const openProduct = useOpenProduct();
  return (
    <Press
      accessibilityRole="link"
      disabled={hasNoPage}
      // Pass only the ids, since the price may have changed since the order.
      onPress={() =>
        openProduct({
          item: { sku: item.sku, parent_sku: item.parent_sku },
          referrer_page: focusedScreen().screen_name,
        })
      }
      pressedOpacity={0.6}
    >
      <OrderItemRow item={item} currency={currency} />
    </Press>
  );
}
