import { ask } from '@/server/network/wrapper';
import { getPackageClinicList, getPackageDetails } from '../../data/packages';

interface Wanted {
  packageId: string;
  lat?: string;
  long?: string;
}

/** A package, and the houses nearest to its buyer. It can be read without them, as one that is no longer sold. */
export async function readOffer({ packageId, ...place }: Wanted) {
  const [offer, clinics] = await Promise.all([
    ask(getPackageDetails, { params: { packageId } }),
    ask(getPackageClinicList, { params: { packageId, ...place, limit: true }, showLoader: false }).catch(
      () => [],
    ),
  ]);
  return { offer, clinics };
}
