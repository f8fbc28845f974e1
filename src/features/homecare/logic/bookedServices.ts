import { isSameId } from '@/base/helpers/ids';
import type { BookedService, HomeVisit, HomecareBooking } from '../data/bookingRecord';
import type { HomecareItem } from '../data/services';

const servicesIn = (visits: readonly HomeVisit[] = []) =>
  visits.flatMap(({ bookedservices = [] }) => bookedservices);

/** The ids with which the catalogue is asked about these visits: first the services, then the packages, each once. */
export function serviceIds(visits?: readonly HomeVisit[]) {
  const services = servicesIn(visits);
  const ids = [...services.map(({ typeId }) => typeId), ...services.map(({ packageId }) => packageId)];
  return [...new Set(ids.filter(Boolean))].join();
}

export type DetailedService = BookedService & { itemDetails?: HomecareItem; packageData?: HomecareItem };
export type DetailedVisit = Omit<HomeVisit, 'bookedservices'> & { bookedservices: DetailedService[] };

/** The visits, with the catalogue's details of their services and packages. */
export function joinServiceDetails(
  visits: readonly HomeVisit[] = [],
  details: readonly HomecareItem[],
): DetailedVisit[] {
  const detailsOf = (id?: string) => details.find(({ hisid }) => !!id && isSameId(hisid, id));
  return visits.map(visit => ({
    ...visit,
    bookedservices: servicesIn([visit]).map(service => ({
      ...service,
      itemDetails: detailsOf(service.typeId),
      packageData: detailsOf(service.packageId),
    })),
  }));
}

/** The server has two words for a paid booking. */
export const isHomecarePaid = ({ paymentStatus }: Pick<HomecareBooking, 'paymentStatus'>) =>
  paymentStatus === 'PAID' || paymentStatus === 'COMPLETE';
