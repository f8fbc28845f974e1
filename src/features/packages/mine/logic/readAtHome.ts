import { getLocalizedText, type TextKey } from '@/base/texts/text';
import { concernsNobody, errorMessageToast } from '@/server/network/toasts';
import type { BookedPackageSummary } from '../../data/types';
import { isAtHome, readBought } from './readBought';
import { readCarePackages, type CarePackage } from './readCarePackages';

type AtHome = CarePackage | BookedPackageSummary;

interface Wanted {
  userId: string;
  patientId?: string;
  lat: string;
  long: string;
}

export const isCare = (booked: AtHome): booked is CarePackage => 'address' in booked;

/**
 * What is done at home; that of our clinics comes first. If one of the two services doesn't answer, what the other has is
 * there all the same, and a message says what is missing. `last` is what was read before.
 */
export async function readAtHome({ patientId, ...wanted }: Wanted, last: readonly AtHome[] = []) {
  const [bought, care] = await Promise.allSettled([
    patientId ? readBought(patientId, isAtHome) : [],
    readCarePackages(wanted),
  ]);
  const failed = [bought, care].find(({ status }) => status === 'rejected') as PromiseRejectedResult;
  const found: AtHome[] = [
    ...(bought.status === 'fulfilled' ? bought.value : last.filter(one => !isCare(one))),
    ...(care.status === 'fulfilled' ? care.value : last.filter(isCare)),
  ];
  if (!failed) return found;
  // Nobody reads that they have no packages while some can't be read.
  if (!found.length) throw failed.reason;
  const missing: TextKey = bought === failed ? 'MyPackage.clinicsUnread' : 'MyPackage.careUnread';
  if (!concernsNobody(failed.reason)) errorMessageToast(getLocalizedText(missing));
  return found;
}
