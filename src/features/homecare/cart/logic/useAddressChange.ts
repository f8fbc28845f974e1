import { useState } from 'react';
import { useSelector } from 'react-redux';
import { epharmacyAddressSelector } from '@/base/store/slices/userPreferences';
import { useLocation } from '@/features/places/shared/useLocation';
import type { SavedAddress } from '@/features/places/data/addressDetails';
import type { useVisitGroups } from './useVisitGroups';

const ORIGIN = { routeToBeNavigated: 'Homecarecart', HCCart: true };

/** Changes the address of the visit. If less is offered at the new one, somebody can go back to the old one. */
export function useAddressChange(
  { read, missing, bookable }: ReturnType<typeof useVisitGroups>,
  /** Called after going back: prices differ from place to place. */
  readCart: () => void,
) {
  const address: SavedAddress = useSelector(epharmacyAddressSelector());
  const { goToAddressOrMapScreens, addNewAddress, onChangeAddress } = useLocation();
  const [before, setBefore] = useState<{ address: SavedAddress; offered: readonly string[] }>();
  const hasMoved = !!before && before.address.id !== address.id && !read.isLoading;
  const lost = hasMoved ? missing.filter(id => before.offered.includes(id)) : [];
  return {
    change() {
      setBefore({ address, offered: bookable.map(({ productId }) => String(productId)) });
      goToAddressOrMapScreens(ORIGIN);
    },
    add: () => addNewAddress({ ...ORIGIN, navigateOnce: true }),
    /** What can't be had at the new address. */
    lost,
    accept: () => setBefore(undefined),
    goBack() {
      setBefore(undefined);
      void onChangeAddress(before!.address).then(readCart);
    },
  };
}
