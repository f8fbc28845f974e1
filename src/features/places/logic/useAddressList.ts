import { useNavigation } from '@react-navigation/native';
import { useEffect, useRef, useState } from 'react';
import { useSelector } from 'react-redux';
import { errorToast } from '@/server/network/toasts';
import { useMutation } from '@/server/network/useMutation';
import { useQuery } from '@/server/network/useQuery';
import { sendRequest } from '@/server/network/wrapper';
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
import type { SavedAddress } from '../data/addressDetails';
import { removeUserAddress } from '../data/addresses';
import { isUnchanged, readAddresses } from '../data/savedAddresses';
import { chooseAddress } from './chooseAddress';
import { tellScreens } from './deliverTo';
import { isManaging, type AddressListParams } from './journey';
import { addNewAddress } from './openPlaces';

const { CATEGORY_ZEKO } = GA_TABBAR_EVENT;

/**
 * Given to the map where no route is known. Without any it would lead home, and not back to the screen below the list.
 */
const CHECKOUT = 'Checkout';
/** With these nothing is marked until somebody chooses. */
const UNDECIDED = ['EPharmacyCheckout', 'Homecarecart'];

/** The person's saved addresses, and what can be done with them. */
export function useAddressList(params: AddressListParams) {
  const { routeToBeNavigated = '', showBottomTabbar = true, appointmentObject = {} } = params;
  const isForPrescription = !showBottomTabbar || routeToBeNavigated === 'TeleConsult';
  const navigation = useNavigation();
  const { userId } = useSelector(signedInAccount);
  const inUse: SavedAddress = useSelector(epharmacyAddressSelector());
  const saved = useQuery(userId ? { userId } : null, readAddresses);
  const [chosenId, setChosenId] = useState<string>();
  // As it is now: it may have been changed since, or removed.
  const chosen = saved.data?.find(({ id }) => id && id === chosenId);
  // The map, from which one comes back, may have changed them.
  useOnReturn(saved.refetch);
  const taken = useRef<SavedAddress>(undefined);
  // An address that was added counts from then on.
  useEffect(
    () => deviceEvents.on('refreshPageAfterLocationUpdate', added => void (taken.current = added)),
    [],
  );

  const remove = useMutation(async (address: SavedAddress) => {
    analyticsRemoveAddress(params);
    try {
      await sendRequest(removeUserAddress, { id: address.id!, params: { userId } });
    } catch (error) {
      errorToast(error);
    }
    saved.refetch();
  });

  const confirm = useMutation(async (wanted: SavedAddress) => {
    taken.current = wanted;
    if (isUnchanged(wanted, inUse)) {
      deviceEvents.emit('ResetAddressFlag');
      // This page may mean another one than the phone.
      if (routeToBeNavigated === 'PackagesCheckout') deviceEvents.emit('ResetPackageCheckout', wanted);
      return navigation.goBack();
    }
    const address = await chooseAddress(wanted);
    if (!address) return void (taken.current = undefined);
    analyticsSelectAddress(params, params.pellioCategory);
    if (navigation.isFocused()) navigation.goBack();
    const showMessage = getLocalizedText('Checkout.addressUpdatedForRxPreOrder');
    tellScreens(address, routeToBeNavigated, {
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
      navigateOnce: isManaging(params),
    });
  }

  return {
    isGuest: !userId,
    isManaging: isManaging(params),
    saved,
    isInUse: ({ id, selected }: SavedAddress) => selected || id === inUse.id,
    chosenId: chosen?.id ?? (UNDECIDED.includes(routeToBeNavigated) ? undefined : inUse.id),
    /** There is something to confirm. */
    hasChosen: !!chosen,
    setChosen: (address?: SavedAddress) => setChosenId(address?.id),
    isPending: remove.isPending || confirm.isPending,
    confirm: () => void (chosen && confirm.mutate(chosen)),
    remove: (address: SavedAddress) => void remove.mutate(address),
    openMap,
    taken,
  };
}
