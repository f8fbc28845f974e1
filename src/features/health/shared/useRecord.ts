import type { BundleEntry } from 'fhir/r4';
import { getResourcesOfType } from '@/base/helpers/fhir';
import { useOnReturn } from '@/base/navigation/useOnReturn';
import { sendRequest } from '@/server/network/sendRequest';
import { useQuery } from '@/server/network/useQuery';
import { getMyPrescriptionDetails } from '../data/records';
import { markAsRead } from '../logic/markAsRead';

interface RecordParams {
  encounterId: string;
  /** The patient whose record it is, if the caller knows. */
  patientId?: string;
}

/**
 * Reads a medical record for a screen, and reads it again when the user returns, because doses are corrected and
 * results are added. The record is also marked as read, wherever the user has opened it.
 */
export function useRecord<Result>(record: RecordParams, parse: (entries: BundleEntry[]) => Result) {
  const query = useQuery(record, async ({ encounterId, patientId }) => {
    const params = { _query: 'userRecord', encounterId } as const;
    const entries = await sendRequest(getMyPrescriptionDetails, { params, showLoader: false });
    const result = parse(entries);
    const ownerId = patientId ?? getResourcesOfType(entries, 'Patient')[0]?.id;
    if (ownerId) markAsRead(entries, ownerId, encounterId).catch(() => {});
    return result;
  });
  useOnReturn(query.refetch);
  return query;
}
