import type { SavedAddress } from '@/features/places/data/addressDetails';
import type { DeliveryAddressState } from '@/features/places/shared/useDeliveryAddress';

/**
 * Returns the address for an order when the buyer presses a button that needs one. If the addresses couldn't be read,
 * they are read again. Returns undefined if there is no address, or if the shop doesn't deliver to it. Rejects if the
 * addresses still can't be read.
 */
export async function resolveDeliveryAddress(
  delivery: DeliveryAddressState,
): Promise<SavedAddress | undefined> {
  const address = await delivery.ensureAddress();
  return address && !(await delivery.checkIsOutside(address)) ? address : undefined;
}
