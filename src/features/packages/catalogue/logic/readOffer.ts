import { errorToast } from '@/server/network/toasts';
import { sendRequest } from '@/server/network/wrapper';
import { getPackageClinicList, getPackageDetails } from '../../data/packages';

interface Wanted {
  packageId: string;
  lat?: string;
  long?: string;
}

/**
 * A package and the nearest clinics that offer it. `clinics` is missing if they can't be read, which is no error for a
 * package that is no longer sold.
 */
export async function readOffer({ packageId, ...place }: Wanted) {
  const [offer, clinics] = await Promise.allSettled([
    sendRequest(getPackageDetails, { params: { packageId } }),
    sendRequest(getPackageClinicList, { params: { packageId, ...place, limit: true }, showLoader: false }),
  ]);
  if (offer.status === 'rejected') throw offer.reason;
  if (clinics.status === 'fulfilled') return { offer: offer.value, clinics: clinics.value };
  if (offer.value.isActive !== false) errorToast(clinics.reason);
  return { offer: offer.value };
}
