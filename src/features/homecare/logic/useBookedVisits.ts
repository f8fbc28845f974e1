import { useQuery } from '@/server/network/useQuery';
import { sendRequest } from '@/server/network/wrapper';
import type { HomecareBooking } from '../data/bookingRecord';
import { getMultipleServiceCategoryDetail } from '../data/catalogue';
import { joinServiceDetails, serviceIds } from './bookedServices';

interface Wanted {
  ids: string;
  latitude: number;
  longitude: number;
}
const readDetails = (wanted: Wanted) =>
  sendRequest(getMultipleServiceCategoryDetail, { params: { ...wanted, reschedule: true } });

/** The visits of a booking with the catalogue's details. They are shown even if these can't be read. */
export function useBookedVisits(booking?: HomecareBooking) {
  const ids = serviceIds(booking?.consignments);
  const { latitude, longitude } = booking?.customerInfo ?? {};
  const place = { latitude: Number(latitude) || 0, longitude: Number(longitude) || 0 };
  const details = useQuery(ids ? { ids, ...place } : null, readDetails);
  return { visits: joinServiceDetails(booking?.consignments, details.data ?? []), details };
}
