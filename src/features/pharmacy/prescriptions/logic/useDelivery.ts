import { useSelector } from 'react-redux';
import { useOnReturn } from '@/base/navigation/useOnReturn';
import { epharmacyAddressSelector } from '@/base/store/slices/userPreferences';
import { preferredAddress, readAddresses } from '@/features/places/data/savedAddresses';
import { useRead } from '@/server/network/useRead';

/** Where a prescription order goes: the address in use among those that somebody has saved. */
export function useDelivery(isGuest: boolean) {
  const inUse = useSelector(epharmacyAddressSelector());
  const read = useRead(isGuest ? null : { id: inUse.id ?? '' }, readAddresses);
  useOnReturn(read.readAgain);
  return { address: preferredAddress(read.data ?? []), isLoading: read.isLoading };
}
