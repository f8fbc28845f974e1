import { useEffect } from 'react';
import { analyticsChangeLocation } from '@/base/analytics/events/myPackages';
import type { SavedAddress } from '@/features/places/data/addressDetails';
import { useDeliveryAddress } from '@/features/places/shared/useDeliveryAddress';
import { useLocation } from '@/features/places/shared/useLocation';
import { deviceEvents } from '@/platform/events';

/** With this name the address screens send the event 'ResetPackageCheckout' when one is chosen. */
const journey = { routeToBeNavigated: 'PackagesCheckout', navigateOnce: true };

const selectedAmong = (saved: readonly SavedAddress[]) => saved.find(({ selected }) => selected);

/** Where samples are taken at home: the address in use when the page opens, until another one is chosen. */
export function usePatientAddress(isEnabled: boolean) {
  const { addNewAddress, goToAddressOrMapScreens } = useLocation();
  const delivery = useDeliveryAddress({ isEnabled, selectInitialAddress: selectedAmong, service: 'visits' });
  // The event also comes when an address is chosen for another package, and says nothing where none is needed.
  useEffect(() => deviceEvents.on('ResetPackageCheckout', delivery.selectAddress), []);
  return {
    ...delivery,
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
