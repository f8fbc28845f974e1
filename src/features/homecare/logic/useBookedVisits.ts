import { sendRequest } from '@/server/network/sendRequest';
import { useQuery } from '@/server/network/useQuery';
import type { HomecareBooking } from '../data/bookingRecord';
import { getMultipleServiceCategoryDetail } from '../data/catalogue';
import { joinServiceDetails, serviceIds } from './bookedServices';

/**
 * The visits of a booking with the catalogue's details. If these can't be read, the visits are shown without them. The
 * screens of a booked visit ask the catalogue with `reschedule`, the checkout and its confirmation don't.
 */
export function useBookedVisits(booking?: HomecareBooking, options?: { reschedule: true }) {
  const ids = serviceIds(booking?.consignments);
  const { latitude, longitude } = booking?.customerInfo ?? {};
  const place = { latitude: Number(latitude) || 0, longitude: Number(longitude) || 0 };
  const details = useQuery(ids ? { ids, ...place, ...options } : null, params =>
    sendRequest(getMultipleServiceCategoryDetail, { params }),
  );
  return { visits: joinServiceDetails(booking?.consignments, details.data ?? []), details };
}
