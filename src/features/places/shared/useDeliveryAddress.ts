import { useRef } from 'react';
import { useSelector } from 'react-redux';
import { SHORT_TIMEOUT_MS, withTimeout } from '@/base/helpers/promises';
import { navigationRef } from '@/base/navigation/ref';
import { useRestorableState } from '@/base/navigation/useRestorableState';
import { useOnReturn } from '@/base/navigation/useOnReturn';
import { store } from '@/base/store/handle';
import { signedInAccount } from '@/base/store/patient';
import { epharmacyAddressSelector } from '@/base/store/slices/userPreferences';
import { useText } from '@/base/texts/text';
import { useQuery } from '@/server/network/useQuery';
import type { SavedAddress } from '../data/addressDetails';
import { isUnchanged, preferredAddress, readAddresses } from '../data/savedAddresses';
import { deliverTo } from '../logic/deliverTo';
import { addNewAddress } from '../logic/openPlaces';
import { isInMarket } from './isInMarket';
import { parseLatLong } from './latLong';
import { isLatLongServiceable } from './zones';

type Saved = readonly SavedAddress[];

const inUseNow = (): SavedAddress => store.getState().userReducer.epharmacyUserAddress;

/**
 * The address that this phone uses. Only one that was never saved under an id is known by its place: two flats can share
 * that. There is none while somebody looks at a place where they have no address.
 */
function inUseAmong(saved: Saved, inUse: SavedAddress) {
  if (!inUse.latLong) return preferredAddress(saved);
  return inUse.id ? inUse : saved.find(({ latLong }) => latLong === inUse.latLong);
}

/** The saved addresses. A door or number that was corrected elsewhere counts on this phone, too. */
async function readAnew() {
  const before = inUseNow();
  const saved = await readAddresses();
  const corrected = saved.find(({ id }) => !!id && id === before.id);
  if (corrected && inUseNow() === before && !isUnchanged(corrected, before)) void deliverTo(corrected);
  return saved;
}

/** Whether nobody comes to a place: the pharmacy has zones, whoever takes samples visits the whole market. */
export const isOutsideOf = {
  pharmacy: async ({ latLong }: SavedAddress) => {
    const place = parseLatLong(latLong);
    return !!place && !(await isLatLongServiceable(place.latitude, place.longitude));
  },
  visits: async (address: SavedAddress) => !isInMarket(address),
};

/** The same for a press, before the page knows. Where it can't be learnt, whoever is to come has to tell. */
export const isBeyond = (by: keyof typeof isOutsideOf, address: SavedAddress) =>
  withTimeout(SHORT_TIMEOUT_MS, isOutsideOf[by](address)).catch(() => false);

interface Wanted {
  /** False where nothing is brought, and nobody comes. */
  isNeeded?: boolean;
  /**
   * The address that is meant when the page opens. It stays so until somebody chooses another here, whatever other phones
   * put in use. Without this it is the one in use on this phone.
   */
  find?: (saved: Saved) => SavedAddress | undefined;
  /** The one that a record names. If it was removed, no other takes its place. */
  id?: string;
  /** Who comes there. Left out where a catalogue says who does. */
  by?: keyof typeof isOutsideOf;
}

/** Where something is brought, or somebody comes to: the saved address, as it is now. */
export function useDeliveryAddress({ isNeeded = true, find, id: named, by }: Wanted = {}) {
  const t = useText();
  const { userId } = useSelector(signedInAccount);
  const inUse: SavedAddress = useSelector(epharmacyAddressSelector());
  const [meant, setMeant] = useRestorableState<SavedAddress | undefined>('deliveryAddress');
  /** What was read last. A press may still be underway that has begun before. */
  const newest = useRef<Saved>(undefined);
  async function readMeant() {
    const list = await readAnew();
    newest.current = list;
    if (find) setMeant(known => known ?? find(list));
    return list;
  }
  const saved = useQuery((isNeeded && userId) || null, readMeant);
  useOnReturn(saved.refetch);

  function among(list: Saved, isNewest: boolean) {
    // One that was just added isn't in the list yet.
    if (named)
      return list.find(({ id }) => id === named) ?? (!isNewest && meant?.id === named ? meant : undefined);
    const wanted = find ? (meant ?? find(list)) : inUseAmong(list, inUse);
    return wanted && (list.find(({ id }) => id === wanted.id) ?? (isNewest ? undefined : wanted));
  }
  const address =
    isNeeded && (saved.data || meant)
      ? among(saved.data ?? [], !!saved.data && !saved.isLoading && !saved.error)
      : undefined;
  const reach = useQuery(address && by ? { by, latLong: address.latLong } : null, place =>
    isOutsideOf[place.by](place),
  );
  const isOutside = reach.data === true;
  return {
    address,
    /** Nobody comes there, so nothing is promised or sent until another one is chosen. */
    isOutside,
    /** The same in words. */
    obstacle: isOutside
      ? t(
          by === 'pharmacy'
            ? 'EpharmacyAddress.deliveryNotAvailableAtTheMoment'
            : 'OrderConfirmation.noLocationAvailable',
        )
      : undefined,
    hasAddresses: !!saved.data?.length,
    count: saved.data?.length ?? 0,
    isKnown: !!saved.data,
    /** Why it isn't known, if it can't be. That isn't "none". */
    error: saved.data ? undefined : saved.error,
    isLoading: saved.isLoading,
    refetch: saved.refetch,
    /** For a press, before the page knows whether somebody comes there. Then the page says so, too. */
    async isFar(to: SavedAddress) {
      if (reach.data !== undefined || !by) return isOutside;
      const isFar = await isBeyond(by, to);
      if (isFar) reach.setData(true);
      return isFar;
    },
    /** Lets somebody choose another one, or add the first. `successCallback` gets it. */
    change(successCallback: (chosen?: SavedAddress) => void) {
      if (newest.current?.length === 0) addNewAddress({ onAddressSaveCallBack: successCallback });
      else navigationRef.navigate('EpharmChangeAddress', { successCallback });
    },
    /** Somebody has chosen another one for this page. */
    choose(chosen?: SavedAddress) {
      newest.current = undefined;
      setMeant(chosen);
      saved.refetch();
    },
    /** For a press that needs it: reads it once more if it isn't known, and fails if it can't be had. */
    async makeSure() {
      if (saved.data) return address;
      const list = await readMeant();
      saved.setData(list);
      return among(list, true);
    },
  };
}
export type Delivery = ReturnType<typeof useDeliveryAddress>;
