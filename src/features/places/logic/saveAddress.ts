import { analyticsSaveAddressDetailsSuccess } from '@/base/analytics/events/addresses';
import { UPDATE_TYPE } from '@/base/constants/profiles';
import { UserManager } from '@/base/store/singletons/userManager';
import { store } from '@/base/store/store';
import { getLocalizedText } from '@/base/texts/text';
import { crashReports } from '@/platform/crashReports';
import { updateIdentityLocalData, serviceDataReducerSelector } from '@/server/network/commonService';
import { setWholeCartShimmer } from '@/server/network/featureCommands';
import { sendRequest } from '@/server/network/sendRequest';
import { successToast } from '@/server/network/toasts';
import type { SavedAddress } from '../data/addressDetails';
import { addUserAddress } from '../data/addresses';
import { readAddresses } from '../data/savedAddresses';
import { toRequestCoordinates } from '../shared/latLong';
import { isOnlyEditing, type LocationSelectionParams } from './addressScreenParams';
import { setDeliveryAddress, notifyScreensOfAddress } from './setDeliveryAddress';

/** Adds the address to the stored list, or replaces it there, before the server sends the new list. */
function updateStoredList(address: SavedAddress, isUpdate?: boolean) {
  const { addresses = [] } = serviceDataReducerSelector(store.getState());
  const changed = isUpdate
    ? addresses.map(stored => (stored.id === address.id ? address : stored))
    : [...addresses, address];
  store.dispatch(updateIdentityLocalData({ addresses: addresses.length ? changed : [address] }));
}

function getHomecareMessage({
  HCCart,
  uploadRxHomecare,
  isUpdate,
  registerAddress,
}: LocationSelectionParams) {
  const isForHomecare = (HCCart || uploadRxHomecare) && (!isUpdate || registerAddress);
  return isForHomecare ? getLocalizedText('HomecareCart.userAdded') : undefined;
}

/** The routes of the cart. */
const CART_ROUTES: readonly (string | undefined)[] = ['Cart', 'MyCart'];

/** The callback belongs to the screen that needs the address. An error there must not look like a failure to save. */
function runCallback(address: SavedAddress, { onAddressSaveCallBack }: LocationSelectionParams) {
  try {
    onAddressSaveCallBack?.(address);
  } catch (error) {
    crashReports.error(error);
  }
}

const getDoorKey = ({ latLong, buildingName, flatNumber }: SavedAddress) => {
  const { latitude, longitude } = toRequestCoordinates(latLong, 0);
  return [latitude, longitude, buildingName || '', flatNumber || ''].join();
};

/** If an earlier request had no answer, the address may be saved already. This finds it in the list. */
const findSaved = async (newAddress: SavedAddress) =>
  newAddress.id
    ? undefined
    : (await readAddresses()).find(saved => getDoorKey(saved) === getDoorKey(newAddress));

/**
 * Saves an address, uses it for deliveries from now on, and tells the screens that depend on it. `mayBeSaved` is true
 * if an earlier attempt had no answer.
 */
export async function saveAddress(
  newAddress: SavedAddress,
  params: LocationSelectionParams,
  mayBeSaved = false,
) {
  const savedEarlier = mayBeSaved && (await findSaved(newAddress));
  const { data, message } = savedEarlier
    ? { data: { addressId: savedEarlier.id }, message: getLocalizedText('HomecareCart.userAdded') }
    : await sendRequest(addUserAddress, { params: newAddress });
  const address = { ...newAddress, id: data?.addressId ?? newAddress.id };
  if (CART_ROUTES.includes(params.routeToBeNavigated)) UserManager.getInstance().setDontCallCartApi(true);
  runCallback(address, params);
  updateStoredList(address, params.isUpdate);
  successToast(getHomecareMessage(params) ?? message);
  analyticsSaveAddressDetailsSuccess(params.isUpdate ? UPDATE_TYPE.EXISTING : UPDATE_TYPE.NEW, params);
  // Editing an address doesn't select it for deliveries.
  const addressInUse: SavedAddress = store.getState().userReducer.epharmacyUserAddress;
  if (isOnlyEditing(params) && address.id !== addressInUse.id) {
    store.dispatch(setWholeCartShimmer(false));
    return address;
  }
  await setDeliveryAddress(address);
  notifyScreensOfAddress(address, params.routeToBeNavigated);
  return address;
}
