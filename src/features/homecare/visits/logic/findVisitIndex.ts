import { isSameId } from '@/base/helpers/ids';
import type { HomeVisit } from '../../data/bookingRecord';
import { comingVisits } from '../../logic/visitsAhead';

export interface VisitTarget {
  consignmentId?: string | number;
  /** The name of a service or package, or several names with commas between them. */
  serviceName?: string;
}

/** Cards name all services of a visit, or of a booking, in one text. */
const namesIn = (text: string) => [text, ...text.split(/[,،]/)].map(name => name.trim().toLowerCase());

/**
 * Returns the index of the visit for which the screen of a booking was opened: the one with this id, else the next one
 * for this service, else the next one. -1 if there is none.
 */
export function findVisitIndex(visits: readonly HomeVisit[], { consignmentId, serviceName }: VisitTarget) {
  const byId = visits.findIndex(visit => !!consignmentId && isSameId(visit.consignmentId, consignmentId));
  if (byId >= 0) return byId;
  const names = namesIn(serviceName ?? '');
  const isForService = ({ bookedservices = [] }: HomeVisit) =>
    bookedservices
      .flatMap(service => [service.serviceName, service.packageName])
      .some(name => !!name && names.includes(name.toLowerCase()));
  const coming = comingVisits(visits);
  const target = coming.find(isForService) ?? visits.find(isForService) ?? coming[0];
  return visits.findIndex(visit => visit === target);
}
