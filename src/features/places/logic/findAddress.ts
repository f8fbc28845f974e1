import { defaultAddresses } from '@/base/constants/markets';
import { ADDRESS_TYPES } from '@/base/helpers/addressTypes';
import { processValues } from '@/base/store/singletons/processValues';
import { store } from '@/base/store/store';
import type { DevicePosition } from '@/platform/position';
import { sendRequest } from '@/server/network/sendRequest';
import { getAddressDetailsFromGeoAPI, type SavedAddress } from '../data/addressDetails';
import { addUserAddress, getZonesForLatLong } from '../data/addresses';
import { getAddressFromLocation } from '../data/geocoding';
import { markAddressInUse, preferredAddress, readAddresses, readMarketAddress } from '../data/savedAddresses';
import { isInMarket } from '../shared/isInMarket';
import { parseLatLong } from '../shared/latLong';
import { getCurrentLocationEpharmacy } from '../shared/position';
import { isLatLongServiceable } from '../shared/zones';
import { isFarAway } from './farAway';
import { showHint, announceAddress } from './locationHints';
import { filterNearestSameZoneAddress } from './nearestAddress';
import { setDeliveryAddress } from './setDeliveryAddress';

const POSITION_TIMEOUT_MS = 2000;

interface AddressChoice {
  address: SavedAddress;
  /** The user is far from the address, and may want another one. */
  isFarAway?: boolean;
}

const preferences = () => store.getState().userReducer;
const ignore = () => undefined;

async function chooseSavedAddress(
  devicePosition: DevicePosition,
  saved: SavedAddress[],
): Promise<AddressChoice> {
  // This is the address in use, if there is one. It stays while the user may be there, even if another one is nearer.
  const preferred = preferredAddress(saved)!;
  if (!isFarAway(devicePosition, preferred)) return { address: preferred };
  const points = [...saved.flatMap(({ latLong }) => parseLatLong(latLong) ?? []), devicePosition];
  const latlong = points.map(({ latitude: lat, longitude: long }) => ({ lat, long }));
  const { body = [] } = await sendRequest(getZonesForLatLong, { params: { latlong } });
  const address = filterNearestSameZoneAddress(devicePosition, saved, body)?.address ?? preferred;
  return { address, isFarAway: isFarAway(devicePosition, address) };
}

/** The address at the position of the device, if the pharmacy delivers there. */
async function getServiceableAddress(devicePosition: DevicePosition): Promise<SavedAddress | undefined> {
  const details = getAddressDetailsFromGeoAPI(await getAddressFromLocation(devicePosition));
  const position = parseLatLong(details.latLong);
  return position && (await isLatLongServiceable(position.latitude, position.longitude))
    ? details
    : undefined;
}

/** The place that the user has chosen on the map, or else the market's default address. */
async function getPlaceOrMarketAddress(): Promise<SavedAddress> {
  const builtInAddress = defaultAddresses[processValues.countryCode] ?? {};
  const marketAddress = await readMarketAddress().catch(() => builtInAddress);
  const current: SavedAddress = preferences().epharmacyUserAddress;
  const isPlaceOnMap = current.latLong && !current.id;
  return isPlaceOnMap && ![marketAddress.latLong, builtInAddress.latLong].includes(current.latLong)
    ? current
    : marketAddress;
}

async function selectAddress(
  devicePosition: DevicePosition | undefined,
  allAddresses: SavedAddress[],
): Promise<AddressChoice> {
  // The pharmacy doesn't deliver across the border, and an address there would show the offers of the other country.
  const saved = markAddressInUse(allAddresses.filter(isInMarket));
  if (saved.length)
    return (
      (devicePosition && (await chooseSavedAddress(devicePosition, saved).catch(ignore))) ?? {
        address: preferredAddress(saved)!,
      }
    );
  return {
    address:
      (devicePosition && (await getServiceableAddress(devicePosition).catch(ignore))) ??
      (await getPlaceOrMarketAddress()),
  };
}

function applyChoice(
  { address, ...choice }: AddressChoice,
  previousAddress: SavedAddress,
  isSilent: boolean,
) {
  // Even the same address needs this: its zone and position are cleared at sign-out.
  void setDeliveryAddress(address);
  if (!address.id) return;
  if (!address.selected)
    sendRequest(addUserAddress, { params: { ...address, selected: true } }).catch(ignore);
  if (isSilent) return;
  if (address.id !== previousAddress.id)
    announceAddress(ADDRESS_TYPES.getLocalized(address.addressType ?? ''), choice.isFarAway);
  else if (choice.isFarAway) showHint('farAway');
}

/** Undefined if the position isn't known in time, or if the user has refused the permission. */
export const getDevicePosition = () => getCurrentLocationEpharmacy(POSITION_TIMEOUT_MS).catch(ignore);

let latestSearch: object | undefined;

/**
 * Finds the delivery address: the saved address nearest to the user, or else the user's position. If the user chooses
 * an address meanwhile, or a newer search has begun, the result is dropped. Returns whether the device knew its
 * position. If the saved addresses can't be read, this function fails and changes nothing.
 */
export async function fetchUserCurrentLocation(position = getDevicePosition(), isSilent = false) {
  const search = (latestSearch = {});
  const { loggedInUser, epharmacyUserAddress: previousAddress } = preferences();
  const { userId } = loggedInUser;
  const [devicePosition, saved] = await Promise.all([position, userId ? readAddresses() : []]);
  const choice = await selectAddress(devicePosition, saved);
  const current = preferences();
  const isStillNeeded =
    current.epharmacyUserAddress === previousAddress && current.loggedInUser.userId === userId;
  if (search === latestSearch && isStillNeeded) applyChoice(choice, previousAddress, isSilent);
  return !!devicePosition;
}
