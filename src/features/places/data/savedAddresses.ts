import type { ApiError } from '@/server/network/send';
import { sendRequest } from '@/server/network/wrapper';
import { processValues } from '@/base/store/singletons/processValues';
import { getDefaultUserAddress, getUserAddress } from './addresses';
import type { SavedAddress } from './addressDetails';

const NONE = 'No address found';

/** The saved addresses. The service answers with an error when there are none. */
export async function readAddresses(): Promise<SavedAddress[]> {
  try {
    return (await sendRequest(getUserAddress)).data;
  } catch (error) {
    if (String((error as ApiError).data?.message).includes(NONE)) return [];
    throw error;
  }
}

/** By these somebody finds the door, and knows whom to ring. */
const guides = ['latLong', 'buildingName', 'flatNumber', 'landmark', 'userName', 'mobileNumber'] as const;

/** Whether an address leads to the same door: it may have been corrected on another phone. */
export const isUnchanged = (one: SavedAddress, other: SavedAddress) =>
  one.id === other.id && guides.every(name => (one[name] || '') === (other[name] || ''));

/** The address that is used when nobody has chosen one. */
export const preferredAddress = (saved: readonly SavedAddress[]) =>
  saved.find(({ selected }) => selected) ?? saved.find(({ primary }) => primary) ?? saved[0];

/** The address for somebody who has none. Its id is left out, since the record belongs to the market. */
export async function readMarketAddress(): Promise<SavedAddress> {
  const wanted = { address: `default?getDefaultAddress=${processValues.countryCode}` };
  const { data = [] } = await sendRequest(getDefaultUserAddress, wanted);
  if (!data[0]) throw new Error('The market has no address');
  const { id: _, ...address } = data[0];
  return address;
}
