import Info from 'lucide-react-native/icons/info';
import Undo2 from 'lucide-react-native/icons/undo-2';
import { lineIcon } from '@/base/pictures/picture';
import { useText } from '@/base/texts/text';
import { ProductAutomationIds } from '@/components/automation/productIds';
import type { ProductDetails } from '../../data/types';
import { usePolicy } from '../logic/usePolicy';
import { PolicyLine } from './PolicyLine';
import { ProductPart } from './ProductPart';

const [back, info] = [lineIcon(Undo2), lineIcon(Info)];
const YES = '1';
const ids = ProductAutomationIds.POLICY;

/** Whether a product can be sent back. Nothing is said of one that can't even be called off. */
export function ReturnAndCancel({ product: { isReturnable, isCancellable } }: { product: ProductDetails }) {
  const t = useText();
  const easy = usePolicy(
    'easy_refund_and_cancellation_content',
    t('ProductDetail.easyrefundandcancellation'),
    ids.REFUND_TEXT,
  );
  const none = usePolicy('no_returnable_content', t('ProductDetail.notreturnableitem'), ids.NO_RETURN_TEXT);
  if (isCancellable !== YES) return null;
  return (
    <ProductPart frame="rows">
      {isReturnable === YES ? (
        <PolicyLine picture={back} pictureId={ids.RETURN} text={t('ProductDetail.returnMsg')} policy={easy} />
      ) : (
        <PolicyLine picture={info} pictureId={ids.INFO} text={t('ProductDetail.cancelMsg')} policy={none} />
      )}
    </ProductPart>
  );
}
