import type { ApiError } from '@/server/network/send';
import { ask } from '@/server/network/wrapper';
import { processValues } from '@/base/store/singletons/processValues';
import { getDefaultUserAddress, getUserAddress } from './addresses';
import type { SavedAddress } from './addressDetails';

const NONE = 'No address found';

/** What the signed-in person has saved. The service calls it a failure when that is nothing. */
export async function readAddresses(): Promise<SavedAddress[]> {
  try {
    return (await ask(getUserAddress)).data;
  } catch (error) {
    if (String((error as ApiError).data?.message).includes(NONE)) return [];
    throw error;
  }
}

/** The same address in the same place: it can have been moved on another phone. */
export const isUnmoved = (one: SavedAddress, other: SavedAddress) =>
  one.id === other.id && one.latLong === other.latLong;

/** The one among them to which things go when nothing else decides. */
export const preferredAddress = (saved: readonly SavedAddress[]) =>
  saved.find(({ selected }) => selected) ?? saved.find(({ primary }) => primary) ?? saved[0];

/** Where things go of whoever hasn't said it. The record's id stays behind: it is the market's, not a person's. */
export async function readMarketAddress(): Promise<SavedAddress> {
  const wanted = { address: `default?getDefaultAddress=${processValues.countryCode}` };
  const { data = [] } = await ask(getDefaultUserAddress, wanted);
  if (!data[0]) throw new Error('The market has no address');
  const { id: _, ...address } = data[0];
  return address;
}
