import { store } from '@/base/store/handle';
import { setWholeCartShimmer } from '@/server/network/featureCommands';
import { wholeCartShimmer } from '../data/localCart';

/**
 * Looks at the cart. While things are to go elsewhere, that ends the waiting for it; a look that was taken before says
 * nothing about the new place.
 */
export async function forMove<Answer>(look: () => Promise<Answer>) {
  const isMoving = wholeCartShimmer(store.getState());
  try {
    return await look();
  } finally {
    if (isMoving) store.dispatch(setWholeCartShimmer(false));
  }
}
