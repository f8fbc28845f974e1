import Truck from 'lucide-react-native/icons/truck';
import Zap from 'lucide-react-native/icons/zap';
import { line } from '@/base/pictures/picture';
import { useText } from '@/base/texts/text';
import type { ProductDetails } from '../../data/types';
import { usePolicy } from '../logic/usePolicy';
import { PolicyLine } from './PolicyLine';
import { Section } from './Section';

const [truck, express] = [line(Truck), line(Zap)];

/** When a product comes, and how that is done. What can't be had isn't promised. */
export function DeliveryContainer({ product }: { product: ProductDetails }) {
  const t = useText();
  const title = t(product.express ? 'ProductPage.expressDelivery' : 'ProductDetail.standarddelivery');
  const policy = usePolicy(product.express ? 'express_delivery_content' : 'standard_delivery_content', title);
  const { inStock, deliverByV2, deliveryTextV2 = '', orderWithin } = product;
  if (!inStock || !deliverByV2) return null;
  return (
    <Section isFramed>
      <PolicyLine
        picture={product.express ? express : truck}
        text={`${deliveryTextV2} ${deliverByV2}`.trim()}
        detail={orderWithin ?? title}
        policy={policy}
      />
    </Section>
  );
}
