import { useEffect } from 'react';
import { analyticsChangeLocation } from '@/base/analytics/events/myPackages';
import type { SavedAddress } from '@/features/places/data/addressDetails';
import { useDeliveryAddress } from '@/features/places/shared/useDeliveryAddress';
import { useLocation } from '@/features/places/shared/useLocation';
import { deviceEvents } from '@/platform/events';

/** With this route name, the address screens send the event 'ResetPackageCheckout' when the user chooses an address. */
const addressScreenParams = { routeToBeNavigated: 'PackagesCheckout', navigateOnce: true };

const findSelectedAddress = (addresses: readonly SavedAddress[]) =>
  addresses.find(({ selected }) => selected);

/**
 * The address where samples are taken at home: first the address that the user has selected in the app, until the user
 * chooses another one.
 */
export function usePatientAddress(isEnabled: boolean) {
  const { addNewAddress, goToAddressOrMapScreens } = useLocation();
  const deliveryAddress = useDeliveryAddress({
    isEnabled,
    selectInitialAddress: findSelectedAddress,
    service: 'visits',
  });
  // The event also arrives when an address is chosen for another package. It does no harm if no address is needed here.
  useEffect(() => deviceEvents.on('ResetPackageCheckout', deliveryAddress.selectAddress), []);
  return {
    ...deliveryAddress,
    openAddressList() {
      goToAddressOrMapScreens(addressScreenParams);
      void analyticsChangeLocation({
        screenName: 'package checkout',
        pageType: 'package page',
        referrerPage: 'package details',
      });
    },
    add: () => addNewAddress(addressScreenParams),
  };
}
