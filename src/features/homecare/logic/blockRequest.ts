import type { Patient } from 'fhir/r4';
import type { SavedAddress } from '@/features/places/data/addressDetails';
import { fullAddress } from '@/features/places/shared/addressText';
import type { BlockSlotRequest, VisitRequest } from '../data/bookingRecord';
import type { CareCartItem } from '../data/cartRecord';

/** The request that holds times for a patient at an address, with the services of the cart that are offered there. */
export function buildBlockRequest(
  patient: Patient,
  address: SavedAddress | undefined,
  items: readonly CareCartItem[],
  consignments: VisitRequest[],
): BlockSlotRequest {
  const getContact = (system: string) => patient.telecom?.find(entry => entry.system === system)?.value ?? '';
  const [latitude, longitude] = (address?.latLong ?? '').split(',');
  return {
    customerInfo: {
      customerId: patient.id ?? '',
      name: patient.name?.[0]?.text ?? '',
      // The nurse calls the contact for the address, and not the account holder.
      phone: address?.mobileNumber || getContact('phone'),
      email: getContact('email'),
      city: address?.cityName ?? '',
      address: address ? fullAddress(address) : '',
      latitude: latitude || 0,
      longitude: longitude || 0,
    },
    price: items.map(({ productId, price }) => ({ typeId: productId, price: price?.base })),
    consignments,
  };
}
