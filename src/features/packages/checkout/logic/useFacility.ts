import type { SavedAddress } from '@/features/places/data/addressDetails';
import { coordinates } from '@/features/places/shared/latLong';
import { useRead } from '@/server/network/useRead';
import { ask } from '@/server/network/wrapper';
import { getPackageClinicList } from '../../data/packages';
import type { PackageCheckoutParams } from '../../params';

async function readNearest(wanted: { packageId: string; lat: string; long: string }) {
  const [nearest] = await ask(getPackageClinicList, {
    params: { ...wanted, limit: true },
    showLoader: false,
  });
  return { facilityId: nearest?.facilityId };
}

/**
 * The clinic that a package is booked with. Where samples are taken at home it is the one that is nearest to the chosen
 * address, and while nobody knows which that is (`isUnknown`) nothing can be booked.
 */
export function useFacility(params: PackageCheckoutParams, isAtHome: boolean, address?: SavedAddress) {
  const { clinicDetails: clinic, packageDetails, defaultHomeClinicID } = params;
  const isSought = isAtHome && !clinic?.facilityId && !!address;
  const { latitude, longitude } = coordinates(address?.latLong, '');
  const nearest = useRead(
    isSought
      ? { packageId: String(packageDetails.packageId), lat: `${latitude}`, long: `${longitude}` }
      : null,
    readNearest,
  );
  return {
    ...nearest,
    facilityId: clinic?.facilityId ?? nearest.data?.facilityId ?? defaultHomeClinicID,
    isUnknown: isSought && !nearest.data,
  };
}
