import { store } from '@/base/store/store';
import { waitForZone } from '@/features/places/shared/zones';
import { setWholeCartShimmer } from '@/server/network/featureCommands';
import { wholeCartShimmer } from '../data/localCart';
import { applyPendingCartEffects } from '../shared/cart';

/**
 * Reads the cart as soon as its delivery zone is known. If the address was changing when this began, the placeholder
 * over the cart disappears at the end. An earlier call leaves the placeholder alone, because its cart is for the old
 * address.
 */
export async function readCartWithZone<Answer>(readCart: () => Promise<Answer>) {
  await waitForZone();
  const isAddressChanging = wholeCartShimmer(store.getState());
  try {
    return await applyPendingCartEffects(readCart());
  } finally {
    if (isAddressChanging) store.dispatch(setWholeCartShimmer(false));
  }
}
