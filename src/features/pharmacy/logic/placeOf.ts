import type { SavedAddress } from '@/features/places/data/addressDetails';
import { isOutsideOf, type Delivery } from '@/features/places/shared/useDeliveryAddress';

/**
 * Where an order goes, for a press that needs it: if the addresses couldn't be read, they are read once more. Undefined if
 * there is none, or nothing is delivered there. Fails as long as nobody can say.
 */
export async function placeOf(delivery: Delivery): Promise<SavedAddress | undefined> {
  const { address, isKnown } = delivery;
  if (isKnown) return address && !(await delivery.isFar(address)) ? address : undefined;
  const found = await delivery.makeSure();
  return found && !(await isOutsideOf.pharmacy(found)) ? found : undefined;
}
