import { useSelector } from 'react-redux';
import { epharmacyAddressSelector } from '@/base/store/slices/userPreferences';
import { parseLatLong } from '@/features/places/shared/latLong';
import { useReadAside } from '@/server/network/useReadAside';
import { ask } from '@/server/network/wrapper';
import { getPackagesApiList } from '../data/partnerPackages';

/** All that the partner offers where somebody is; none while it is being read. */
export function usePartnerPackages() {
  const { latLong } = useSelector(epharmacyAddressSelector());
  const read = useReadAside(parseLatLong(latLong), place =>
    ask(getPackagesApiList, { params: { ...place }, showLoader: false }),
  );
  return read.data ?? [];
}
