import type { SavedAddress } from '@/features/places/data/addressDetails';
import { preferredAddress } from '@/features/places/data/savedAddresses';
import type { AppointmentView } from '../shared/readAppointment';

/** Where the medicines of a visit go. If that address was deleted, or can't be read, none takes its place. */
export const deliveredTo = (
  { rxDeliveryAddressId: id }: Pick<AppointmentView, 'rxDeliveryAddressId'>,
  saved: readonly SavedAddress[] = [],
) => (id ? saved.find(address => address.id === id) : preferredAddress(saved));
