import { useState } from 'react';
import { useLocation } from '@/features/places/shared/useLocation';
import type { SavedAddress } from '@/features/places/data/addressDetails';
import type { useVisitGroups } from './useVisitGroups';

const ORIGIN = { routeToBeNavigated: 'Homecarecart', HCCart: true };

/** Another address for the visit. Where less is offered there, one can go back to the one before. */
export function useAddressChange(
  address: SavedAddress,
  { read, missing, bookable }: ReturnType<typeof useVisitGroups>,
  /** Each place has its prices. */
  readCart: () => void,
) {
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
