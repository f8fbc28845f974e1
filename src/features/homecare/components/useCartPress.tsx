import { useState } from 'react';
import { unseen, whenOpened } from '@/base/navigation/whenOpened';
import type { HomecareItem } from '../data/services';
import { needsPapers } from '../logic/needsPapers';
import { useCareCart, type Around } from '../logic/useCareCart';

const PapersSheet = whenOpened(
  async () => (await import('../catalogue/components/PapersSheet')).PapersSheet,
  unseen,
);

/** For the button that puts a service into the cart, after a word on the papers that it needs, or takes it out. */
export function useCartPress(item: HomecareItem, around: Around) {
  const { change, ...cart } = useCareCart(item, around);
  const [isAsked, setIsAsked] = useState(false);
  return {
    ...cart,
    press: () => (!cart.isInCart && needsPapers(item) ? setIsAsked(true) : change()),
    /** Stands beside the button. */
    sheet: isAsked && (
      <PapersSheet
        service={item}
        section={around.sectionName}
        onProceed={change}
        onClose={() => setIsAsked(false)}
      />
    ),
  };
}
