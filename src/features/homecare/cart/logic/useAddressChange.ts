import { useState } from 'react';
import { useSelector } from 'react-redux';
import { epharmacyAddressSelector } from '@/base/store/slices/userPreferences';
import type { SavedAddress } from '@/features/places/data/addressDetails';
import { useLocation } from '@/features/places/shared/useLocation';
import type { useVisitGroups } from './useVisitGroups';

const ORIGIN = { routeToBeNavigated: 'Homecarecart', HCCart: true };

/**
 * Changes the address of the visit. If fewer services are offered at the new address, the patient can go back to the
 * old one.
 */
export function useAddressChange(
  { groupsQuery, unavailableIds, bookable }: ReturnType<typeof useVisitGroups>,
  /** Called after going back to the old address, since prices differ from place to place. */
  refetchCart: () => void,
) {
  const address: SavedAddress = useSelector(epharmacyAddressSelector());
  const { goToAddressOrMapScreens, addNewAddress, onChangeAddress } = useLocation();
  const [previousPlace, setPreviousPlace] = useState<{ address: SavedAddress; offered: readonly string[] }>();
  const hasMoved = !!previousPlace && previousPlace.address.id !== address.id && !groupsQuery.isFetching;
  const newlyUnavailableIds = hasMoved ? unavailableIds.filter(id => previousPlace.offered.includes(id)) : [];
  return {
    change() {
      setPreviousPlace({ address, offered: bookable.map(({ productId }) => String(productId)) });
      goToAddressOrMapScreens(ORIGIN);
    },
    add: () => addNewAddress({ ...ORIGIN, navigateOnce: true }),
    /** The ids of the services that aren't offered at the new address. */
    newlyUnavailableIds,
    accept: () => setPreviousPlace(undefined),
    goBack() {
      setPreviousPlace(undefined);
      void onChangeAddress(previousPlace!.address).then(refetchCart);
    },
  };
}
