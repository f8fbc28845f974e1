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
  { groupsQuery, missing, bookable }: ReturnType<typeof useVisitGroups>,
  /** Called after going back to the old address, since prices differ from place to place. */
  readCart: () => void,
) {
  const address: SavedAddress = useSelector(epharmacyAddressSelector());
  const { goToAddressOrMapScreens, addNewAddress, onChangeAddress } = useLocation();
  const [previous, setPrevious] = useState<{ address: SavedAddress; offered: readonly string[] }>();
  const hasMoved = !!previous && previous.address.id !== address.id && !groupsQuery.isLoading;
  const unavailableIds = hasMoved ? missing.filter(id => previous.offered.includes(id)) : [];
  return {
    change() {
      setPrevious({ address, offered: bookable.map(({ productId }) => String(productId)) });
      goToAddressOrMapScreens(ORIGIN);
    },
    add: () => addNewAddress({ ...ORIGIN, navigateOnce: true }),
    /** The ids of the services that aren't offered at the new address. */
    unavailableIds,
    accept: () => setPrevious(undefined),
    goBack() {
      setPrevious(undefined);
      void onChangeAddress(previous!.address).then(readCart);
    },
  };
}
