import { useRef } from 'react';
import { useSelector } from 'react-redux';
import { isSameId } from '@/base/helpers/ids';
import { SHORT_TIMEOUT_MS, withTimeout } from '@/base/helpers/promises';
import { useOnReturn } from '@/base/navigation/useOnReturn';
import { useRestorableState } from '@/base/navigation/useRestorableState';
import { signedInAccount } from '@/base/store/patient';
import { epharmacyAddressSelector } from '@/base/store/slices/userPreferences';
import { store } from '@/base/store/store';
import { useText } from '@/base/texts/text';
import { useQuery } from '@/server/network/useQuery';
import type { SavedAddress } from '../data/addressDetails';
import { isSameAddress, markAddressInUse, preferredAddress, readAddresses } from '../data/savedAddresses';
import { addNewAddress, goToAddressOrMapScreens } from '../logic/openAddressScreens';
import { setDeliveryAddress } from '../logic/setDeliveryAddress';
import { isInMarket } from './isInMarket';
import { parseLatLong } from './latLong';
import { isLatLongServiceable } from './zones';

type SavedAddresses = readonly SavedAddress[];

const getAddressInUse = (): SavedAddress => store.getState().userReducer.epharmacyUserAddress;

/**
 * The address that this phone uses, or the preferred one if nothing is selected yet. A selection without an id is
 * compared by its position. Other addresses aren't, since two flats can share one position. Undefined if the user has
 * selected a place on the map where no saved address is.
 */
function findAddressInUse(saved: SavedAddresses, inUse: SavedAddress) {
  if (!inUse.latLong) return preferredAddress(saved);
  return inUse.id ? inUse : saved.find(({ latLong }) => latLong === inUse.latLong);
}

/**
 * Reads the saved addresses, of which the one in use on this phone is marked as selected. If it was corrected on another
 * device, this phone uses the correction.
 */
async function readCurrentAddresses() {
  const previousAddress = getAddressInUse();
  const saved = await readAddresses();
  const corrected = saved.find(({ id }) => !!id && isSameId(id, previousAddress.id));
  if (corrected && getAddressInUse() === previousAddress && !isSameAddress(corrected, previousAddress))
    void setDeliveryAddress(corrected);
  return markAddressInUse(saved);
}

/**
 * Whether an address is outside the service area: the pharmacy delivers to certain zones, home visits cover the whole
 * market.
 */
export const outsideAreaChecks = {
  pharmacy: async ({ latLong }: SavedAddress) => {
    const position = parseLatLong(latLong);
    return !!position && !(await isLatLongServiceable(position.latitude, position.longitude));
  },
  visits: async (address: SavedAddress) => !isInMarket(address),
};

/**
 * Checks an address after a press, if the screen hasn't checked it yet. False if the check fails: the server then
 * decides about the order.
 */
export const isOutsideServiceArea = (service: keyof typeof outsideAreaChecks, address: SavedAddress) =>
  withTimeout(SHORT_TIMEOUT_MS, outsideAreaChecks[service](address)).catch(() => false);

interface DeliveryAddressOptions {
  /** False if the order needs no address, because nothing is delivered and nobody visits the patient. */
  isEnabled?: boolean;
  /**
   * Selects the address for this screen from the saved ones when the screen opens. The selection stays until the user
   * chooses another address here, even if the address in use changes. Without this function, the screen follows the
   * address in use on this phone.
   */
  selectInitialAddress?: (saved: SavedAddresses) => SavedAddress | undefined;
  /** The address that an existing record names. If it was deleted, no other address replaces it. */
  addressId?: string;
  /** The service whose area is checked. Leave it out if a catalogue already says who delivers to the address. */
  service?: keyof typeof outsideAreaChecks;
}

/** The saved address for a delivery or a home visit, with its latest corrections. */
export function useDeliveryAddress({
  isEnabled = true,
  selectInitialAddress,
  addressId,
  service,
}: DeliveryAddressOptions = {}) {
  const t = useText();
  const { userId } = useSelector(signedInAccount);
  const inUse: SavedAddress = useSelector(epharmacyAddressSelector());
  const [selectedAddress, setSelectedAddress] = useRestorableState<SavedAddress | undefined>(
    'deliveryAddress',
  );
  /** The latest list. Functions from an earlier render still see an older `addressesQuery`. */
  const latestList = useRef<SavedAddresses>(undefined);
  async function readAndSelect() {
    const list = await readCurrentAddresses();
    latestList.current = list;
    if (selectInitialAddress) setSelectedAddress(selected => selected ?? selectInitialAddress(list));
    return list;
  }
  const addressesQuery = useQuery((isEnabled && userId) || null, readAndSelect);
  useOnReturn(addressesQuery.refetch);

  function findCurrent(list: SavedAddresses, isUpToDate: boolean) {
    // A new address isn't in the list yet.
    if (addressId)
      return (
        list.find(({ id }) => isSameId(id, addressId)) ??
        (!isUpToDate && isSameId(selectedAddress?.id, addressId) ? selectedAddress : undefined)
      );
    const current = selectInitialAddress
      ? (selectedAddress ?? selectInitialAddress(list))
      : findAddressInUse(list, inUse);
    return current && (list.find(({ id }) => isSameId(id, current.id)) ?? (isUpToDate ? undefined : current));
  }
  const address =
    isEnabled && (addressesQuery.data || selectedAddress)
      ? findCurrent(
          addressesQuery.data ?? [],
          !!addressesQuery.data && !addressesQuery.isFetching && !addressesQuery.error,
        )
      : undefined;
  const areaQuery = useQuery(address && service ? { by: service, latLong: address.latLong } : null, request =>
    outsideAreaChecks[request.by](request),
  );
  const isOutside = areaQuery.data === true;
  return {
    address,
    /**
     * The address is outside the service area: don't promise or send anything until the user has chosen another one.
     */
    isOutside,
    /** Tells the user that the address is outside the service area. */
    unavailableText: isOutside
      ? t(
          service === 'pharmacy'
            ? 'EpharmacyAddress.deliveryNotAvailableAtTheMoment'
            : 'OrderConfirmation.noLocationAvailable',
        )
      : undefined,
    hasAddresses: !!addressesQuery.data?.length,
    count: addressesQuery.data?.length ?? 0,
    isLoaded: !!addressesQuery.data,
    /** Why the addresses couldn't be read. Don't take an error for an empty list. */
    error: addressesQuery.data ? undefined : addressesQuery.error,
    isFetching: addressesQuery.isFetching,
    refetch: addressesQuery.refetch,
    /**
     * For a press, before the screen has checked the address. If the address is outside the service area, the screen
     * then says so, too.
     */
    async checkIsOutside(target: SavedAddress) {
      if (areaQuery.data !== undefined || !service) return isOutside;
      const isTargetOutside = await isOutsideServiceArea(service, target);
      if (isTargetOutside) areaQuery.setData(true);
      return isTargetOutside;
    },
    /** Opens the list of addresses, or the map if there are none yet. `successCallback` receives the new selection. */
    openAddressList(successCallback: (selected?: SavedAddress) => void) {
      if (latestList.current?.length === 0) addNewAddress({ onAddressSaveCallBack: successCallback });
      else goToAddressOrMapScreens({ successCallback });
    },
    /** Call this when the user has chosen another address for this screen. */
    selectAddress(selected?: SavedAddress) {
      latestList.current = undefined;
      setSelectedAddress(selected);
      addressesQuery.refetch();
    },
    /**
     * For a press that needs the address: reads the addresses again if they aren't loaded, and fails if this isn't
     * possible.
     */
    async ensureAddress() {
      if (addressesQuery.data) return address;
      const list = await readAndSelect();
      addressesQuery.setData(list);
      return findCurrent(list, true);
    },
  };
}
export type DeliveryAddressState = ReturnType<typeof useDeliveryAddress>;
