import { focusedScreen } from '@/base/navigation/ref';
import { Press } from '@/components/buttons/Press';
import { useOpenProduct } from '../../shared/useOpenProduct';
import { OrderItemRow, type OrderItem } from './OrderItemRow';

interface Props {
  item: OrderItem & { sku: string; parent_sku?: string };
  currency: string;
  /** Set for products without a page in the shop. */
  isFixed?: boolean;
}

/** A product of an order that leads to its page. */
export function OrderedProduct({ item, currency, isFixed }: Props) {
  const openProduct = useOpenProduct();
  return (
    <Press
      accessibilityRole="link"
      disabled={isFixed}
      // Only which it is: its price may be another one by now.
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
