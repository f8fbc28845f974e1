import type { SavedAddress } from '@/features/places/data/addressDetails';
import { toRequestCoordinates } from '@/features/places/shared/latLong';
import { sendRequest } from '@/server/network/sendRequest';
import { useQuery } from '@/server/network/useQuery';
import { getPackageClinicList } from '../../data/packages';
import type { PackageCheckoutParams } from '../../params';

async function readNearest(request: { packageId: string; lat: string; long: string }) {
  const [nearest] = await sendRequest(getPackageClinicList, {
    params: { ...request, limit: true },
    showLoader: false,
  });
  return { facilityId: nearest?.facilityId };
}

/**
 * The clinic that a package is booked with. If samples are taken at home, this is the clinic nearest to the selected
 * address. Until that clinic is known, the package can't be booked.
 */
export function useFacility(params: PackageCheckoutParams, isAtHome: boolean, address?: SavedAddress) {
  const { clinicDetails: clinic, packageDetails, defaultHomeClinicID } = params;
  const needsNearestClinic = isAtHome && !clinic?.facilityId;
  function toClinicRequest({ latLong }: SavedAddress) {
    const { latitude, longitude } = toRequestCoordinates(latLong, '');
    return { packageId: String(packageDetails.packageId), lat: `${latitude}`, long: `${longitude}` };
  }
  const nearest = useQuery(needsNearestClinic && address ? toClinicRequest(address) : null, readNearest);
  const getFacilityId = (nearestClinic = nearest.data) =>
    clinic?.facilityId ?? nearestClinic?.facilityId ?? defaultHomeClinicID;
  return {
    facilityId: getFacilityId(),
    isFetching: nearest.isFetching,
    /**
     * Call this when the buyer presses the button. Loads the nearest clinic if the app doesn't know it yet, and rejects
     * if that fails.
     */
    async ensureFacilityId(visitAddress?: SavedAddress) {
      const isKnown = !needsNearestClinic || !visitAddress || (visitAddress === address && !!nearest.data);
      return getFacilityId(isKnown ? undefined : await readNearest(toClinicRequest(visitAddress)));
    },
  };
}
