/*
 * Picks one type of delivery for a product and shows its icon, delivery time and policy in a
 * single line. The chosen type supplies the title, which heads the policy and also serves as the
 * last fallback for the line's detail.
 */
import { useText, type TextKey } from '@/base/texts/text';
import { ProductAutomationIds } from '@/components/automation/productIds';
import { deliveryIcons } from '../../components/deliveryIcons';
import type { ProductDetails } from '../../data/types';
import { isInStock } from '../../logic/isInStock';
import type { GroupKind } from '../../shared/cartView';
import { useFlashEnabled } from '../../shared/switches';
import { useProductPolicy } from '../logic/useProductPolicy';
import { PolicyLine } from './PolicyLine';
import { ProductPageSection } from './ProductPageSection';

interface DeliveryKind {
  title: TextKey;
  /** The name of the editors' text about this type of delivery. */
  policy?: string;
  /**
   * Scheduled and standard delivery share one icon, so this does not tell the types apart.
   */
  icon: GroupKind;
}

const deliveryKinds = {
  flash: { title: 'ProductPage.flashDelivery', icon: 'flash' },
  scheduled: {
    title: 'ProductPage.scheduledDelivery',
    policy: 'standard_delivery_content',
    icon: 'standard',
  },
  express: { title: 'ProductPage.expressDelivery', policy: 'express_delivery_content', icon: 'express' },
  standard: {
    title: 'ProductDetail.standarddelivery',
    policy: 'standard_delivery_content',
    icon: 'standard',
  },
} satisfies Record<string, DeliveryKind>;

/** The delivery time of a product and its type of delivery. Hidden if the product is sold out. */
export function DeliveryContainer({ product }: { product: ProductDetails }) {
  const t = useText();
  const hasFlash = useFlashEnabled();
  const { deliverByV2, deliveryTextV2 = '', orderWithin, scheduledDeliveryMessage } = product;
  const isFlash = hasFlash && product.isFlash;
  // The first match wins: flash, scheduled, express, then standard. Flash needs both the switch
  // and the product's own mark, so with the switch off a product marked flash and express is shown
  // as express. The DeliveryKind annotation allows reading policy on flash too, which has none.
  const kind: DeliveryKind =
    deliveryKinds[
      isFlash ? 'flash' : product.isScheduled ? 'scheduled' : product.express ? 'express' : 'standard'
    ];
  const title = t(kind.title);
  const policy = useProductPolicy(kind.policy, title, ProductAutomationIds.POLICY.DELIVERY_TEXT);
  // Comes after useProductPolicy because hooks may not be skipped between renders. An in-stock
  // product without a deliverByV2 is hidden as well.
  if (!isInStock(product) || !deliverByV2) return null;
  return (
    <ProductPageSection frame="rows">
      <PolicyLine
        picture={deliveryIcons[kind.icon]}
        text={`${deliveryTextV2} ${deliverByV2}`.trim()}
        detail={scheduledDeliveryMessage || orderWithin || title}
        policy={policy}
      />
    </ProductPageSection>
  );
}
