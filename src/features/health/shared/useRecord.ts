import type { BundleEntry } from 'fhir/r4';
import { getResourcesOfType } from '@/base/helpers/fhir';
import { useOnReturn } from '@/base/navigation/useOnReturn';
import { useQuery } from '@/server/network/useQuery';
import { sendRequest } from '@/server/network/wrapper';
import { getMyPrescriptionDetails } from '../data/records';
import { markAsRead } from '../logic/markAsRead';

interface Wanted {
  encounterId: string;
  /** Whose record it is, where its opener knows. */
  patientId?: string;
}

/**
 * Reads a medical record for the page that shows it, and again on each return: a dose is corrected, results follow.
 * Whatever has led there, it isn't new any more.
 */
export function useRecord<Shown>(wanted: Wanted, readAs: (entries: BundleEntry[]) => Shown) {
  const read = useQuery(wanted, async ({ encounterId, patientId }) => {
    const params = { _query: 'userRecord', encounterId } as const;
    const entries = await sendRequest(getMyPrescriptionDetails, { params, showLoader: false });
    const shown = readAs(entries);
    const whose = patientId ?? getResourcesOfType(entries, 'Patient')[0]?.id;
    if (whose) markAsRead(entries, whose, encounterId).catch(() => {});
    return shown;
  });
  useOnReturn(read.refetch);
  return read;
}
