import { serviceDataReducerSelector, updateIdentityLocalData } from '@/server/network/commonService';
import { setWholeCartShimmer } from '@/server/network/featureCommands';
import { errorToast } from '@/server/network/toasts';
import { ask } from '@/server/network/wrapper';
import { store } from '@/base/store/handle';
import type { SavedAddress } from '../data/addressDetails';
import { addUserAddress } from '../data/addresses';
import { isUnmoved } from '../data/savedAddresses';
import { deliverTo } from './deliverTo';
import { hideHint } from './locationHints';

const current = (): SavedAddress => store.getState().userReducer.epharmacyUserAddress;

/** Marks it in the list that other screens read. */
function markInList(id?: string) {
  const { addresses } = serviceDataReducerSelector(store.getState());
  const marked = addresses?.map((address: SavedAddress) => ({ ...address, selected: address.id === id }));
  if (marked) store.dispatch(updateIdentityLocalData({ addresses: marked }));
}

/**
 * Makes a saved address the one in use, at once. When the server refuses it, the one before it is back, unless the
 * person has gone on to another. Gives the address once it is in use, for the screens that it concerns.
 */
export async function chooseAddress(address: SavedAddress): Promise<SavedAddress | undefined> {
  const before = current();
  if (isUnmoved(address, before)) return undefined;
  const chosen = { ...address, selected: true };
  hideHint();
  markInList(address.id);
  const zoneIsKnown = deliverTo(chosen);
  try {
    // A place on the map joins no list.
    if (address.id) await ask(addUserAddress, { params: chosen });
    // Whatever is read anew for the address is read for its zone.
    await zoneIsKnown;
    return chosen;
  } catch (error) {
    store.dispatch(setWholeCartShimmer(false));
    if (current() === chosen) {
      markInList(before.id);
      void deliverTo(before);
    }
    errorToast(error);
    return undefined;
  }
}
