import { useState } from 'react';
import { hiddenWhileLoading, lazyComponent } from '@/base/navigation/lazyComponent';
import type { HomecareItem } from '../data/services';
import { requiredDocumentsText } from '../logic/requiredDocumentsText';
import { useCareCart, type CareAnalyticsContext } from '../logic/useCareCart';

const RequiredDocumentsSheet = lazyComponent(
  async () => (await import('../catalogue/components/RequiredDocumentsSheet')).RequiredDocumentsSheet,
  hiddenWhileLoading,
);

/**
 * The behaviour of a cart button: it adds a service to the cart, after naming the documents that the service needs, or
 * removes it. `documentsSection` is the section in reports about these documents.
 */
export function useCartButton(
  item: HomecareItem,
  analyticsContext: CareAnalyticsContext,
  documentsSection = analyticsContext.sectionName,
) {
  const { change, ...cart } = useCareCart(item, analyticsContext);
  const [isSheetOpen, setIsSheetOpen] = useState(false);
  return {
    ...cart,
    press: () => (!cart.isInCart && requiredDocumentsText([item]) ? setIsSheetOpen(true) : change()),
    /** The sheet that names the documents. Render it beside the button. */
    sheet: isSheetOpen && (
      <RequiredDocumentsSheet
        service={item}
        section={documentsSection}
        onProceed={change}
        onClose={() => setIsSheetOpen(false)}
      />
    ),
  };
}
