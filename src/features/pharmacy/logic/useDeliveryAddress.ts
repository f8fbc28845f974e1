import { useSelector } from 'react-redux';
import { useOnReturn } from '@/base/navigation/useOnReturn';
import { epharmacyAddressSelector, loggedInUserSelector } from '@/base/store/slices/userPreferences';
import type { SavedAddress } from '@/features/places/data/addressDetails';
import { isUnmoved, preferredAddress, readAddresses } from '@/features/places/data/savedAddresses';
import { parseLatLong } from '@/features/places/shared/latLong';
import { isLatLongServiceable } from '@/features/places/shared/zones';
import { useRead } from '@/server/network/useRead';

/** Two flats can share a place, so the record itself counts first. */
const matching = (saved: readonly SavedAddress[], inUse: SavedAddress) =>
  saved.find(address => isUnmoved(address, inUse)) ?? saved.find(({ latLong }) => latLong === inUse.latLong);

/** The saved address to which the pharmacy's things go. There is none while somebody only looks at another place. */
export function useDeliveryAddress() {
  const { userId } = useSelector(loggedInUserSelector());
  const inUse: SavedAddress = useSelector(epharmacyAddressSelector());
  const saved = useRead(userId || null, readAddresses);
  useOnReturn(saved.readAgain);
  const known = saved.data ?? [];
  const address = inUse.latLong ? matching(known, inUse) : preferredAddress(known);
  const isServed = useRead(parseLatLong(address?.latLong) ?? null, ({ latitude, longitude }) =>
    isLatLongServiceable(latitude, longitude),
  );
  return {
    address,
    /** Nothing is delivered there: what the shop says of stock and times is about another place. */
    isOutside: isServed.data === false,
    hasAddresses: known.length > 0,
    isKnown: !!saved.data,
    /** Why it isn't known, if it can't be. */
    error: saved.data ? undefined : saved.error,
    readAgain: saved.readAgain,
  };
}
export type Delivery = ReturnType<typeof useDeliveryAddress>;
