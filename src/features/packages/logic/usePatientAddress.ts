import { useEffect, useState } from 'react';
import { analyticsChangeLocation } from '@/base/analytics/events/myPackages';
import type { SavedAddress } from '@/features/places/data/addressDetails';
import { readAddresses } from '@/features/places/data/savedAddresses';
import { useLocation } from '@/features/places/shared/useLocation';
import { deviceEvents } from '@/platform/events';
import { useRead } from '@/server/network/useRead';

/** The screens of addresses tell by this name that one was chosen for a package. */
const journey = { routeToBeNavigated: 'PackagesCheckout', navigateOnce: true };

const readSelected = async () => (await readAddresses()).find(({ selected }) => selected) ?? {};

/** Where samples are taken at home: the address in use, until another one is chosen. */
export function usePatientAddress(isNeeded: boolean) {
  const { addNewAddress, goToAddressOrMapScreens } = useLocation();
  const { data, isLoading } = useRead(isNeeded ? 'addresses' : null, readSelected);
  const [told, setTold] = useState<SavedAddress>();
  useEffect(
    () => deviceEvents.on('ResetPackageCheckout', (address?: SavedAddress) => setTold(address ?? {})),
    [],
  );
  // Others hear of it too when somebody chooses one.
  const address = isNeeded ? (told ?? data) : undefined;
  return {
    address: address?.id ? address : undefined,
    isLoading: isLoading && !told,
    change() {
      goToAddressOrMapScreens(journey);
      void analyticsChangeLocation({
        screenName: 'package checkout',
        pageType: 'package page',
        referrerPage: 'package details',
      });
    },
    add: () => addNewAddress(journey),
  };
}
