import { useSelector } from 'react-redux';
import { epharmacyAddressSelector } from '@/base/store/slices/userPreferences';
import { parseLatLong } from '@/features/places/shared/latLong';
import { sendRequest } from '@/server/network/sendRequest';
import { useOptionalQuery } from '@/server/network/useOptionalQuery';
import { getPackagesApiList } from '../data/partnerPackages';

/** All packages that the partner offers near the user. The list is empty until they are loaded. */
export function usePartnerPackages() {
  const { latLong } = useSelector(epharmacyAddressSelector());
  const query = useOptionalQuery(parseLatLong(latLong), position =>
    sendRequest(getPackagesApiList, { params: { ...position }, showLoader: false }),
  );
  return query.data ?? [];
}
