import { isSameId } from '@/base/helpers/ids';
import { processValues } from '@/base/store/singletons/processValues';
import { store } from '@/base/store/store';
import type { ApiError } from '@/server/network/send';
import { sendRequest } from '@/server/network/sendRequest';
import type { SavedAddress } from './addressDetails';
import { getDefaultUserAddress, getUserAddress } from './addresses';

const NO_ADDRESS_MESSAGE = 'No address found';

/** The saved addresses. If there are none, the service answers with an error, or without a list. */
export async function readAddresses(): Promise<SavedAddress[]> {
  try {
    return (await sendRequest(getUserAddress)).data ?? [];
  } catch (error) {
    if (String((error as ApiError).data?.message).includes(NO_ADDRESS_MESSAGE)) return [];
    throw error;
  }
}

/** The fields that a courier needs to find the door and call the recipient. */
const deliveryFields = [
  'latLong',
  'buildingName',
  'flatNumber',
  'landmark',
  'userName',
  'mobileNumber',
] as const;

/** False also if it is the same record, but was corrected on another device. */
export const isSameAddress = (address: SavedAddress, other: SavedAddress) =>
  address.id === other.id && deliveryFields.every(name => (address[name] || '') === (other[name] || ''));

/** Marks the address in use on this phone as the selected one, because the server's mark may be from another phone. */
export function markAddressInUse(saved: SavedAddress[]) {
  const { id: idInUse } = store.getState().userReducer.epharmacyUserAddress;
  const isInUse = ({ id }: SavedAddress) => !!id && isSameId(id, idInUse);
  return saved.some(isInUse) ? saved.map(address => ({ ...address, selected: isInUse(address) })) : saved;
}

/** The selected address, or the one to use if none is selected. */
export const preferredAddress = (saved: readonly SavedAddress[]) =>
  saved.find(({ selected }) => selected) ?? saved.find(({ primary }) => primary) ?? saved[0];

/** The market's default address, for users without one. It has no id, since the record belongs to the market. */
export async function readMarketAddress(): Promise<SavedAddress> {
  const params = { address: `default?getDefaultAddress=${processValues.countryCode}` };
  const { data = [] } = await sendRequest(getDefaultUserAddress, params);
  if (!data[0]) throw new Error('The market has no address');
  const { id: _, ...address } = data[0];
  return address;
}
