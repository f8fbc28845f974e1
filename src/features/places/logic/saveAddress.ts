import { sendRequest } from '@/server/network/wrapper';
import { updateIdentityLocalData, serviceDataReducerSelector } from '@/server/network/commonService';
import { successToast } from '@/server/network/toasts';
import { analyticsSaveAddressDetailsSuccess } from '@/base/analytics/events/addresses';
import { UPDATE_TYPE } from '@/base/constants/profiles';
import { getLocalizedText } from '@/base/texts/text';
import { store } from '@/base/store/handle';
import { UserManager } from '@/base/store/singletons/userManager';
import { crashReports } from '@/platform/crashReports';
import { addUserAddress } from '../data/addresses';
import type { SavedAddress } from '../data/addressDetails';
import { readAddresses } from '../data/savedAddresses';
import { coordinates } from '../shared/latLong';
import { setWholeCartShimmer } from '@/server/network/featureCommands';
import { deliverTo, tellScreens } from './deliverTo';
import { isCorrection, type LocationSelectionParams } from './journey';

/** The saved addresses with this one among them, before the server is asked for them again. */
function keepInList(address: SavedAddress, isUpdate?: boolean) {
  const { addresses = [] } = serviceDataReducerSelector(store.getState());
  const changed = isUpdate
    ? addresses.map(known => (known.id === address.id ? address : known))
    : [...addresses, address];
  store.dispatch(updateIdentityLocalData({ addresses: addresses.length ? changed : [address] }));
}

function messageOf({ HCCart, uploadRxHomecare, isUpdate, registerAddress }: LocationSelectionParams) {
  const isForHomecare = (HCCart || uploadRxHomecare) && (!isUpdate || registerAddress);
  return isForHomecare ? getLocalizedText('HomecareCart.userAdded') : undefined;
}

/** The pages of the cart, from which somebody can have come. */
const CART: readonly (string | undefined)[] = ['Cart', 'MyCart'];

/** It belongs to whoever wanted the address. By then that is saved, whatever fails here. */
function callBack(address: SavedAddress, { onAddressSaveCallBack }: LocationSelectionParams) {
  try {
    onAddressSaveCallBack?.(address);
  } catch (error) {
    crashReports.error(error);
  }
}

const doorOf = ({ latLong, buildingName, flatNumber }: SavedAddress) => {
  const { latitude, longitude } = coordinates(latLong, 0);
  return [latitude, longitude, buildingName || '', flatNumber || ''].join();
};

/** A new address that is in the list by now: it was saved, and the answer has got lost. */
const findSaved = async (wanted: SavedAddress) =>
  wanted.id ? undefined : (await readAddresses()).find(known => doorOf(known) === doorOf(wanted));

/**
 * Saves an address, delivers there from now on, and tells all screens that it concerns. `mayBeSaved` says that an earlier
 * try had no answer.
 */
export async function saveAddress(wanted: SavedAddress, params: LocationSelectionParams, mayBeSaved = false) {
  const found = mayBeSaved && (await findSaved(wanted));
  const { data, message } = found
    ? { data: { addressId: found.id }, message: getLocalizedText('HomecareCart.userAdded') }
    : await sendRequest(addUserAddress, { params: wanted });
  const address = { ...wanted, id: data?.addressId ?? wanted.id };
  if (CART.includes(params.routeToBeNavigated)) UserManager.getInstance().setDontCallCartApi(true);
  callBack(address, params);
  keepInList(address, params.isUpdate);
  successToast(messageOf(params) ?? message);
  analyticsSaveAddressDetailsSuccess(params.isUpdate ? UPDATE_TYPE.EXISTING : UPDATE_TYPE.NEW, params);
  // One that is only corrected comes into use no more than before.
  const inUse: SavedAddress = store.getState().userReducer.epharmacyUserAddress;
  if (isCorrection(params) && address.id !== inUse.id) {
    store.dispatch(setWholeCartShimmer(false));
    return address;
  }
  await deliverTo(address);
  tellScreens(address, params.routeToBeNavigated);
  return address;
}
