import { store } from '@/base/store/handle';
import { zoneIsSettled } from '@/features/places/shared/zones';
import { setWholeCartShimmer } from '@/server/network/featureCommands';
import { wholeCartShimmer } from '../data/localCart';
import { applyPendingCartEffects } from '../shared/cart';

/**
 * Reads the cart, once the zone is known to which it is delivered. If the address was being changed when the read began,
 * its end shows the cart again. An earlier read doesn't, since it still has the old address.
 */
export async function readAfterMove<Answer>(look: () => Promise<Answer>) {
  await zoneIsSettled();
  const isMoving = wholeCartShimmer(store.getState());
  try {
    return await applyPendingCartEffects(look());
  } finally {
    if (isMoving) store.dispatch(setWholeCartShimmer(false));
  }
}
