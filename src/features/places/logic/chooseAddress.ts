import { store } from '@/base/store/store';
import { serviceDataReducerSelector, updateIdentityLocalData } from '@/server/network/commonService';
import { setWholeCartShimmer } from '@/server/network/featureCommands';
import { sendRequest } from '@/server/network/sendRequest';
import { errorToast } from '@/server/network/toasts';
import type { SavedAddress } from '../data/addressDetails';
import { addUserAddress } from '../data/addresses';
import { isSameAddress, readAddresses } from '../data/savedAddresses';
import { hideHint } from './locationHints';
import { setDeliveryAddress } from './setDeliveryAddress';

const getAddressInUse = (): SavedAddress => store.getState().userReducer.epharmacyUserAddress;

/** Marks the address as selected in the stored list, which other screens read. */
function selectInStoredList(id?: string) {
  const { addresses } = serviceDataReducerSelector(store.getState());
  const updatedAddresses = addresses?.map((address: SavedAddress) => ({
    ...address,
    selected: address.id === id,
  }));
  if (updatedAddresses) store.dispatch(updateIdentityLocalData({ addresses: updatedAddresses }));
}

/**
 * Tells the service which address is selected. The request has to contain the whole record, and this phone's copy may
 * lack a later correction, so the record is read again first. Returns this record.
 */
async function saveAsSelected(selectedAddress: SavedAddress) {
  const saved = (await readAddresses()).find(({ id }) => id === selectedAddress.id) ?? selectedAddress;
  // The user has chosen another address meanwhile, and that one stays selected.
  if (getAddressInUse() !== selectedAddress) return selectedAddress;
  selectInStoredList(selectedAddress.id);
  const updatedAddress = { ...saved, selected: true };
  await sendRequest(addUserAddress, { params: updatedAddress });
  return updatedAddress;
}

/**
 * Uses a saved address immediately. If the server refuses, the previous address is restored, unless the user has chosen
 * another one meanwhile. Returns the address once it is in use.
 */
export async function chooseAddress(address: SavedAddress): Promise<SavedAddress | undefined> {
  const previousAddress = getAddressInUse();
  if (isSameAddress(address, previousAddress)) return undefined;
  const selectedAddress = { ...address, selected: true };
  hideHint();
  selectInStoredList(address.id);
  const zoneUpdate = setDeliveryAddress(selectedAddress);
  try {
    // A place on the map has no id, because it isn't saved.
    const savedAddress = address.id ? await saveAsSelected(selectedAddress) : selectedAddress;
    // Screens that reload for the new address need its zone.
    await zoneUpdate;
    if (isSameAddress(savedAddress, selectedAddress)) return selectedAddress;
    if (getAddressInUse() === selectedAddress) await setDeliveryAddress(savedAddress);
    return savedAddress;
  } catch (error) {
    store.dispatch(setWholeCartShimmer(false));
    if (getAddressInUse() === selectedAddress) {
      selectInStoredList(previousAddress.id);
      void setDeliveryAddress(previousAddress);
    }
    errorToast(error);
    return undefined;
  }
}
