import type { SavedAddress } from '@/features/places/data/addressDetails';
import type { Delivery } from '@/features/places/shared/useDeliveryAddress';

/**
 * Where an order goes, for a press that needs it: if the addresses couldn't be read, they are read once more. Undefined if
 * there is none, or nothing is delivered there. Fails as long as nobody can say which addresses there are.
 */
export async function resolveDeliveryAddress(delivery: Delivery): Promise<SavedAddress | undefined> {
  const address = await delivery.makeSure();
  return address && !(await delivery.isFar(address)) ? address : undefined;
}
