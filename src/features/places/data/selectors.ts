import type { RootState } from '@/base/store/state';
import type { UserZone } from '@/base/store/singletons/run/places';
import type { SavedAddress } from './addressDetails';
import { addresses } from './addresses';

// One list for all, or a screen that reads it would draw again at every change of the store.
const none: SavedAddress[] = [];

/** The answer of the address list. */
export const appointmentDetailsSelector = () => (state: RootState) =>
  addresses.slots.getUserAddress(state).data ?? null;

export const getAddressSelector = () => (state: RootState) =>
  addresses.slots.getUserAddress(state).data?.data ?? none;

/** How the last change of an address stands. */
export const addAddressSelector = () => (state: RootState) =>
  addresses.slots.updateUserAddress(state) ?? null;

export const updateZoneSelector =
  () =>
  (state: RootState): UserZone | null =>
    addresses.slots.updateZone(state).data ?? null;
