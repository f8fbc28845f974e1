import { useSelector } from 'react-redux';
import { epharmacyAddressSelector } from '@/base/store/slices/userPreferences';
import { parseLatLong } from '@/features/places/shared/latLong';
import { useOptionalQuery } from '@/server/network/useOptionalQuery';
import { sendRequest } from '@/server/network/wrapper';
import { getPackagesApiList } from '../data/partnerPackages';

/** All that the partner offers where somebody is; none while it is being read. */
export function usePartnerPackages() {
  const { latLong } = useSelector(epharmacyAddressSelector());
  const read = useOptionalQuery(parseLatLong(latLong), place =>
    sendRequest(getPackagesApiList, { params: { ...place }, showLoader: false }),
  );
  return read.data ?? [];
}
