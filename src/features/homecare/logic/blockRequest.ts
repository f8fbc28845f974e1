import type { Patient } from 'fhir/r4';
import type { SavedAddress } from '@/features/places/data/addressDetails';
import { wholeAddress } from '@/features/places/shared/addressText';
import type { BlockSlotRequest, WantedVisit } from '../data/bookingRecord';
import type { CareCartItem } from '../data/cartRecord';

/** Asks for times to be held: for whom, where, and what of the cart can be had there. */
export function buildBlockRequest(
  patient: Patient,
  address: SavedAddress | undefined,
  items: readonly CareCartItem[],
  consignments: WantedVisit[],
): BlockSlotRequest {
  const reachedBy = (system: string) => patient.telecom?.find(entry => entry.system === system)?.value ?? '';
  const [latitude, longitude] = (address?.latLong ?? '').split(',');
  return {
    customerInfo: {
      customerId: patient.id ?? '',
      name: patient.name?.[0]?.text ?? '',
      // Whoever comes rings at the door, and not the account holder.
      phone: address?.mobileNumber || reachedBy('phone'),
      email: reachedBy('email'),
      city: address?.cityName ?? '',
      address: address ? wholeAddress(address) : '',
      latitude: latitude || 0,
      longitude: longitude || 0,
    },
    price: items.map(({ productId, price }) => ({ typeId: productId, price: price?.base })),
    consignments,
  };
}
