import Info from 'lucide-react-native/icons/info';
import Undo2 from 'lucide-react-native/icons/undo-2';
import { lineIcon } from '@/base/pictures/picture';
import { useText } from '@/base/texts/text';
import { ProductAutomationIds } from '@/components/automation/productIds';
import type { ProductDetails } from '../../data/types';
import { useProductPolicy } from '../logic/useProductPolicy';
import { PolicyLine } from './PolicyLine';
import { ProductPageSection } from './ProductPageSection';

const [returnIcon, infoIcon] = [lineIcon(Undo2), lineIcon(Info)];
const YES = '1';
const ids = ProductAutomationIds.POLICY;

/** Whether a product can be returned. Hidden for products that can't be cancelled either. */
export function ReturnAndCancel({ product: { isReturnable, isCancellable } }: { product: ProductDetails }) {
  const t = useText();
  const returnPolicy = useProductPolicy(
    'easy_refund_and_cancellation_content',
    t('ProductDetail.easyrefundandcancellation'),
    ids.REFUND_TEXT,
  );
  const noReturnPolicy = useProductPolicy(
    'no_returnable_content',
    t('ProductDetail.notreturnableitem'),
    ids.NO_RETURN_TEXT,
  );
  if (isCancellable !== YES) return null;
  return (
    <ProductPageSection frame="rows">
      {isReturnable === YES ? (
        <PolicyLine
          picture={returnIcon}
          pictureId={ids.RETURN}
          text={t('ProductDetail.returnMsg')}
          policy={returnPolicy}
        />
      ) : (
        <PolicyLine
          picture={infoIcon}
          pictureId={ids.INFO}
          text={t('ProductDetail.cancelMsg')}
          policy={noReturnPolicy}
        />
      )}
    </ProductPageSection>
  );
}
