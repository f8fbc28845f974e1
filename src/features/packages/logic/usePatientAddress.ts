import { useEffect, useState } from 'react';
import { analyticsChangeLocation } from '@/base/analytics/events/myPackages';
import type { SavedAddress } from '@/features/places/data/addressDetails';
import { readAddresses } from '@/features/places/data/savedAddresses';
import { useLocation } from '@/features/places/shared/useLocation';
import { deviceEvents } from '@/platform/events';
import { useRead } from '@/server/network/useRead';

/** With this name the address screens send the event 'ResetPackageCheckout' when one is chosen. */
const journey = { routeToBeNavigated: 'PackagesCheckout', navigateOnce: true };

const readSelected = async () => (await readAddresses()).find(({ selected }) => selected) ?? {};

/** Where samples are taken at home: the address in use, until another one is chosen. */
export function usePatientAddress(isNeeded: boolean) {
  const { addNewAddress, goToAddressOrMapScreens } = useLocation();
  const { data, isLoading } = useRead(isNeeded ? 'addresses' : null, readSelected);
  /** What was said of another address: which one, or that there is none any more. */
  const [told, setTold] = useState<{ address?: SavedAddress }>();
  useEffect(() => deviceEvents.on('ResetPackageCheckout', address => setTold({ address })), []);
  // The event also comes when an address is chosen for another package.
  const address = isNeeded ? (told ? told.address : data) : undefined;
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
