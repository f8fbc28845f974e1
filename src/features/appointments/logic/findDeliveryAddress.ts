import { isSameId } from '@/base/helpers/ids';
import type { SavedAddress } from '@/features/places/data/addressDetails';
import { preferredAddress } from '@/features/places/data/savedAddresses';
import type { AppointmentView } from '../shared/readAppointment';

/**
 * Finds the address for a visit's medicines. If that address was deleted or can't be read, no other one replaces it.
 */
export const findDeliveryAddress = (
  { rxDeliveryAddressId: id }: Pick<AppointmentView, 'rxDeliveryAddressId'>,
  savedAddresses: readonly SavedAddress[] = [],
) => (id ? savedAddresses.find(address => isSameId(address.id, id)) : preferredAddress(savedAddresses));
