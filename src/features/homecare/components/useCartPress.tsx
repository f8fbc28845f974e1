import { useState } from 'react';
import { hiddenWhileLoading, lazyComponent } from '@/base/navigation/lazyComponent';
import type { HomecareItem } from '../data/services';
import { documentsFor } from '../logic/documentsFor';
import { useCareCart, type Around } from '../logic/useCareCart';

const PapersSheet = lazyComponent(
  async () => (await import('../catalogue/components/PapersSheet')).PapersSheet,
  hiddenWhileLoading,
);

/**
 * What a cart button does: it puts a service into the cart, after naming the papers that it needs, or removes it.
 * `papersSection` is the section in reports about these papers.
 */
export function useCartPress(item: HomecareItem, around: Around, papersSection = around.sectionName) {
  const { change, ...cart } = useCareCart(item, around);
  const [isAsked, setIsAsked] = useState(false);
  return {
    ...cart,
    press: () => (!cart.isInCart && documentsFor([item]) ? setIsAsked(true) : change()),
    /** The sheet that names the papers. Draw it beside the button. */
    sheet: isAsked && (
      <PapersSheet
        service={item}
        section={papersSection}
        onProceed={change}
        onClose={() => setIsAsked(false)}
      />
    ),
  };
}
