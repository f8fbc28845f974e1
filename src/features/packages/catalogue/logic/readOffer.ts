import { errorToast } from '@/server/network/toasts';
import { ask } from '@/server/network/wrapper';
import { getPackageClinicList, getPackageDetails } from '../../data/packages';

interface Wanted {
  packageId: string;
  lat?: string;
  long?: string;
}

/**
 * A package, and the houses nearest to its buyer, if they are known. It can be read without them; one that is no longer
 * sold has none.
 */
export async function readOffer({ packageId, ...place }: Wanted) {
  const [offer, clinics] = await Promise.allSettled([
    ask(getPackageDetails, { params: { packageId } }),
    ask(getPackageClinicList, { params: { packageId, ...place, limit: true }, showLoader: false }),
  ]);
  if (offer.status === 'rejected') throw offer.reason;
  if (clinics.status === 'fulfilled') return { offer: offer.value, clinics: clinics.value };
  if (offer.value.isActive !== false) errorToast(clinics.reason);
  return { offer: offer.value };
}
