import { useNavigation } from '@react-navigation/native';
import { useEffect, useRef, useState } from 'react';
import { useSelector } from 'react-redux';
import {
  analyticsAddNewAddress,
  analyticsEditAddress,
  analyticsRemoveAddress,
  analyticsSelectAddress,
} from '@/base/analytics/events/addresses';
import { GA_TABBAR_EVENT } from '@/base/analytics/names/businessLines';
import { useOnReturn } from '@/base/navigation/useOnReturn';
import { signedInAccount } from '@/base/store/patient';
import { epharmacyAddressSelector } from '@/base/store/slices/userPreferences';
import { getLocalizedText } from '@/base/texts/text';
import { deviceEvents } from '@/platform/events';
import { sendRequest } from '@/server/network/sendRequest';
import { errorToast } from '@/server/network/toasts';
import { useMutation } from '@/server/network/useMutation';
import { useQuery } from '@/server/network/useQuery';
import type { SavedAddress } from '../data/addressDetails';
import { removeUserAddress } from '../data/addresses';
import { isSameAddress, readAddresses } from '../data/savedAddresses';
import { isManagingAddresses, type AddressListParams } from './addressScreenParams';
import { chooseAddress } from './chooseAddress';
import { addNewAddress } from './openAddressScreens';
import { notifyScreensOfAddress } from './setDeliveryAddress';

const { CATEGORY_ZEKO } = GA_TABBAR_EVENT;

/**
 * The route that the map gets if none is known. Without a route, the map would lead to the home page instead of the
 * screen below the list.
 */
const CHECKOUT = 'Checkout';
/** From these routes, no address is marked until the user chooses one. */
const ROUTES_WITHOUT_SELECTION = ['EPharmacyCheckout', 'Homecarecart'];

/** The account holder's saved addresses, and functions to select, delete and edit them. */
export function useAddressList(params: AddressListParams) {
  const { routeToBeNavigated = '', showBottomTabbar = true, appointmentObject = {} } = params;
  const isForPrescription = !showBottomTabbar || routeToBeNavigated === 'TeleConsult';
  const navigation = useNavigation();
  const { userId } = useSelector(signedInAccount);
  const inUse: SavedAddress = useSelector(epharmacyAddressSelector());
  const addressesQuery = useQuery(userId ? { userId } : null, readAddresses);
  const [selectedId, setSelectedId] = useState<string>();
  // Take the address from the latest list: it may have been edited or deleted.
  const selectedAddress = addressesQuery.data?.find(({ id }) => id && id === selectedId);
  // The user may have changed the addresses on the map.
  useOnReturn(addressesQuery.refetch);
  const latestSelection = useRef<SavedAddress>(undefined);
  // An address that the user adds on the map becomes the latest selection, which the caller gets when the list closes.
  useEffect(
    () =>
      deviceEvents.on(
        'refreshPageAfterLocationUpdate',
        newAddress => void (latestSelection.current = newAddress),
      ),
    [],
  );

  const remove = useMutation(async (address: SavedAddress) => {
    analyticsRemoveAddress(params);
    try {
      await sendRequest(removeUserAddress, { id: address.id!, params: { userId } });
    } catch (error) {
      errorToast(error);
    }
    addressesQuery.refetch();
  });

  const confirm = useMutation(async (selection: SavedAddress) => {
    latestSelection.current = selection;
    if (isSameAddress(selection, inUse)) {
      deviceEvents.emit('ResetAddressFlag');
      // The screen below the list may use another address than the rest of the app.
      if (routeToBeNavigated === 'PackagesCheckout') deviceEvents.emit('ResetPackageCheckout', selection);
      return navigation.goBack();
    }
    const chosenAddress = await chooseAddress(selection);
    if (!chosenAddress) return void (latestSelection.current = undefined);
    analyticsSelectAddress(params, params.pellioCategory);
    if (navigation.isFocused()) navigation.goBack();
    const showMessage = getLocalizedText('Checkout.addressUpdatedForRxPreOrder');
    notifyScreensOfAddress(chosenAddress, routeToBeNavigated, {
      forPrescription: isForPrescription ? { ...appointmentObject, showMessage } : undefined,
    });
  }, 'covering');

  function openMap(addressObject?: SavedAddress) {
    const report = addressObject ? analyticsEditAddress : analyticsAddNewAddress;
    report(params, CATEGORY_ZEKO);
    addNewAddress({
      ...params,
      routeToBeNavigated: routeToBeNavigated || CHECKOUT,
      isUpdate: !!addressObject,
      addressObject,
      isFromOrderPrescription: !showBottomTabbar,
      navigateOnce: isManagingAddresses(params),
    });
  }

  return {
    isGuest: !userId,
    isManaging: isManagingAddresses(params),
    addressesQuery,
    isInUse: ({ id }: SavedAddress) => id === inUse.id,
    selectedId:
      selectedAddress?.id ?? (ROUTES_WITHOUT_SELECTION.includes(routeToBeNavigated) ? undefined : inUse.id),
    /** There is a selection to confirm. */
    hasSelection: !!selectedAddress,
    /** False if nothing changes: the selected address is already in use, and wasn't corrected on another device. */
    isSelectionNew: !!selectedAddress && !isSameAddress(selectedAddress, inUse),
    selectAddress: (address?: SavedAddress) => setSelectedId(address?.id),
    isPending: remove.isPending || confirm.isPending,
    confirm: () => void (selectedAddress && confirm.mutateAsync(selectedAddress)),
    remove: (address: SavedAddress) => void remove.mutateAsync(address),
    openMap,
    latestSelection,
  };
}
