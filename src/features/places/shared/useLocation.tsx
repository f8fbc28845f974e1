import { useState } from 'react';
import { useSelector } from 'react-redux';
import { epharmacyAddressSelector } from '@/base/store/slices/userPreferences';
import type { SavedAddress } from '../data/addressDetails';
import { readAddresses } from '../data/savedAddresses';
import { chooseAddress } from '../logic/chooseAddress';
import { addNewAddress, goToAddressOrMapScreens } from '../logic/openAddressScreens';
import { areaAndCity } from './addressText';
import { parseLatLong } from './latLong';

/** The delivery address, for screens that depend on it, and functions that change it. */
export function useLocation() {
  const address: SavedAddress = useSelector(epharmacyAddressSelector());
  const [showAddressList, setShowAddressList] = useState(false);
  return {
    txtAreaCity: areaAndCity(address),
    latestLocation: parseLatLong(address.latLong),
    /** Whether the sheet of addresses is open. */
    showAddressList,
    setShowAddressList,
    addNewAddress,
    goToAddressOrMapScreens,
    onChangeAddress: chooseAddress,
    getAddressData: readAddresses,
  };
}
