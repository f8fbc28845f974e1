import type { SavedAddress } from '@/features/places/data/addressDetails';
import { coordinates } from '@/features/places/shared/latLong';
import { useQuery } from '@/server/network/useQuery';
import { sendRequest } from '@/server/network/wrapper';
import { getPackageClinicList } from '../../data/packages';
import type { PackageCheckoutParams } from '../../params';

async function readNearest(wanted: { packageId: string; lat: string; long: string }) {
  const [nearest] = await sendRequest(getPackageClinicList, {
    params: { ...wanted, limit: true },
    showLoader: false,
  });
  return { facilityId: nearest?.facilityId };
}

/**
 * The clinic that a package is booked with. Where samples are taken at home it is the one that is nearest to the chosen
 * address, and as long as nobody knows which that is nothing can be booked.
 */
export function useFacility(params: PackageCheckoutParams, isAtHome: boolean, address?: SavedAddress) {
  const { clinicDetails: clinic, packageDetails, defaultHomeClinicID } = params;
  const isSought = isAtHome && !clinic?.facilityId;
  function near({ latLong }: SavedAddress) {
    const { latitude, longitude } = coordinates(latLong, '');
    return { packageId: String(packageDetails.packageId), lat: `${latitude}`, long: `${longitude}` };
  }
  const nearest = useQuery(isSought && address ? near(address) : null, readNearest);
  const idIn = (found = nearest.data) => clinic?.facilityId ?? found?.facilityId ?? defaultHomeClinicID;
  return {
    facilityId: idIn(),
    isLoading: nearest.isLoading,
    /** For a press that books it there: reads it if it isn't known yet, and fails if it can't be had. */
    async makeSure(place?: SavedAddress) {
      const isKnown = !isSought || !place || (place === address && !!nearest.data);
      return idIn(isKnown ? undefined : await readNearest(near(place)));
    },
  };
}
