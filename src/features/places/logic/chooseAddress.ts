import { serviceDataReducerSelector, updateIdentityLocalData } from '@/server/network/commonService';
import { setWholeCartShimmer } from '@/server/network/featureCommands';
import { errorToast } from '@/server/network/toasts';
import { sendRequest } from '@/server/network/wrapper';
import { store } from '@/base/store/handle';
import type { SavedAddress } from '../data/addressDetails';
import { addUserAddress } from '../data/addresses';
import { isUnchanged, readAddresses } from '../data/savedAddresses';
import { deliverTo } from './deliverTo';
import { hideHint } from './locationHints';

const current = (): SavedAddress => store.getState().userReducer.epharmacyUserAddress;

/** Marks the address in the stored list, which other screens read. */
function markInList(id?: string) {
  const { addresses } = serviceDataReducerSelector(store.getState());
  const marked = addresses?.map((address: SavedAddress) => ({ ...address, selected: address.id === id }));
  if (marked) store.dispatch(updateIdentityLocalData({ addresses: marked }));
}

/**
 * The service takes the mark with the whole record only. What this phone remembers of it may be older than a correction, so
 * the saved one gets it. Returns that.
 */
async function mark(chosen: SavedAddress) {
  const saved = (await readAddresses()).find(({ id }) => id === chosen.id) ?? chosen;
  // Another one was chosen meanwhile, and has the mark.
  if (current() !== chosen) return chosen;
  markInList(chosen.id);
  const marked = { ...saved, selected: true };
  await sendRequest(addUserAddress, { params: marked });
  return marked;
}

/**
 * Uses a saved address, at once. If the server refuses, the former one is back, unless another was chosen meanwhile.
 * Returns the address once it is in use.
 */
export async function chooseAddress(address: SavedAddress): Promise<SavedAddress | undefined> {
  const before = current();
  if (isUnchanged(address, before)) return undefined;
  const chosen = { ...address, selected: true };
  hideHint();
  markInList(address.id);
  const zoneIsKnown = deliverTo(chosen);
  try {
    // A place on the map has no id: it isn't saved.
    const marked = address.id ? await mark(chosen) : chosen;
    // What is read for the new address needs its zone.
    await zoneIsKnown;
    if (isUnchanged(marked, chosen)) return chosen;
    if (current() === chosen) await deliverTo(marked);
    return marked;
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
