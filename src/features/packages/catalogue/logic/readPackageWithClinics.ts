import { sendRequest } from '@/server/network/sendRequest';
import { errorToast } from '@/server/network/toasts';
import { getPackageClinicList, getPackageDetails } from '../../data/packages';

interface PackageRequest {
  packageId: string;
  lat?: string;
  long?: string;
}

/**
 * Reads a package and the nearest clinics that offer it. `clinics` is missing if they can't be read. If the package is
 * no longer sold, the user isn't told about that error.
 */
export async function readPackageWithClinics({ packageId, ...coordinates }: PackageRequest) {
  const [offer, clinics] = await Promise.allSettled([
    sendRequest(getPackageDetails, { params: { packageId } }),
    sendRequest(getPackageClinicList, {
      params: { packageId, ...coordinates, limit: true },
      showLoader: false,
    }),
  ]);
  if (offer.status === 'rejected') throw offer.reason;
  if (clinics.status === 'fulfilled') return { offer: offer.value, clinics: clinics.value };
  if (offer.value.isActive !== false) errorToast(clinics.reason);
  return { offer: offer.value };
}
