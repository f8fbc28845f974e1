import { sendRequest } from '@/server/network/wrapper';
import { store } from '@/base/store/handle';
import { processValues } from '@/base/store/singletons/processValues';
import { defaultAddresses } from '@/base/constants/markets';
import { ADDRESS_TYPES } from '@/base/helpers/addressTypes';
import type { Coordinates } from '@/platform/position';
import { getAddressDetailsFromGeoAPI, type SavedAddress } from '../data/addressDetails';
import { addUserAddress, getZonesForLatLong } from '../data/addresses';
import { getAddressFromLocation } from '../data/geocoding';
import { preferredAddress, readAddresses, readMarketAddress } from '../data/savedAddresses';
import { isInMarket } from '../shared/isInMarket';
import { parseLatLong } from '../shared/latLong';
import { getCurrentLocationEpharmacy } from '../shared/position';
import { isLatLongServiceable } from '../shared/zones';
import { deliverTo } from './deliverTo';
import { isFarAway } from './farAway';
import { showHint, tellAddress } from './locationHints';
import { filterNearestSameZoneAddress } from './nearestAddress';

const POSITION_MS = 2000;

interface Choice {
  address: SavedAddress;
  /** The person is far from the address, and may want another one. */
  isFarAway?: boolean;
}

const preferences = () => store.getState().userReducer;
const ignore = () => undefined;

async function amongSaved(here: Coordinates, saved: SavedAddress[]): Promise<Choice> {
  const points = [...saved.flatMap(({ latLong }) => parseLatLong(latLong) ?? []), here];
  const latlong = points.map(({ latitude: lat, longitude: long }) => ({ lat, long }));
  const { body = [] } = await sendRequest(getZonesForLatLong, { params: { latlong } });
  // Of several at one place, such as two flats of a house, the one in use is meant.
  const inUse = saved.filter(({ id }) => id === preferences().epharmacyUserAddress.id);
  const near = filterNearestSameZoneAddress(here, inUse, body);
  if (near && !isFarAway(near.metres)) return { address: near.address };
  const nearest = filterNearestSameZoneAddress(here, saved, body);
  if (!nearest) return { address: preferredAddress(saved)!, isFarAway: true };
  return { address: nearest.address, isFarAway: isFarAway(nearest.metres) };
}

/** The address where the device is, if anything is delivered there. */
async function placeAt(here: Coordinates): Promise<SavedAddress | undefined> {
  const details = getAddressDetailsFromGeoAPI(await getAddressFromLocation(here));
  const place = parseLatLong(details.latLong);
  return place && (await isLatLongServiceable(place.latitude, place.longitude)) ? details : undefined;
}

/** The place that was chosen on the map, else the market's own address. */
async function chosenOrMarket(): Promise<SavedAddress> {
  const builtIn = defaultAddresses[processValues.countryCode] ?? {};
  const market = await readMarketAddress().catch(() => builtIn);
  const current: SavedAddress = preferences().epharmacyUserAddress;
  const isChosen = current.latLong && !current.id;
  return isChosen && ![market.latLong, builtIn.latLong].includes(current.latLong) ? current : market;
}

async function choose(here: Coordinates | undefined, everywhere: SavedAddress[]): Promise<Choice> {
  // Nothing is brought across a border, and what is offered would be that of the other country.
  const saved = everywhere.filter(isInMarket);
  if (saved.length)
    return (here && (await amongSaved(here, saved).catch(ignore))) ?? { address: preferredAddress(saved)! };
  return { address: (here && (await placeAt(here).catch(ignore))) ?? (await chosenOrMarket()) };
}

function settleOn({ address, ...found }: Choice, before: SavedAddress, isSilent: boolean) {
  if (address !== before) void deliverTo(address);
  if (!address.id) return;
  if (!address.selected)
    sendRequest(addUserAddress, { params: { ...address, selected: true } }).catch(ignore);
  if (isSilent) return;
  if (address.id !== before.id)
    tellAddress(ADDRESS_TYPES.getLocalized(address.addressType ?? ''), found.isFarAway);
  else if (found.isFarAway) showHint('farAway');
}

/** Undefined when the position isn't known in time, or may not be read. */
export const whereDeviceIs = () => getCurrentLocationEpharmacy(POSITION_MS).catch(ignore);

let newest: object | undefined;

/**
 * Finds out where things are to go: to the saved address nearest to the person, or else to where the person is. What
 * somebody chooses meanwhile counts more, and so does a newer search. Tells whether the device knew its position.
 * Fails, and changes nothing, when the saved addresses can't be had.
 */
export async function fetchUserCurrentLocation(position = whereDeviceIs(), isSilent = false) {
  const search = (newest = {});
  const { loggedInUser, epharmacyUserAddress: before } = preferences();
  const { userId } = loggedInUser;
  const [here, saved] = await Promise.all([position, userId ? readAddresses() : []]);
  const choice = await choose(here, saved);
  const now = preferences();
  const isWanted = now.epharmacyUserAddress === before && now.loggedInUser.userId === userId;
  if (search === newest && isWanted) settleOn(choice, before, isSilent);
  return !!here;
}
