/*
 * Reads one booking together with the place that distances are measured from. That place is part
 * of the query's parameters, next to the booking's id.
 */
import { useDistanceOrigin } from '@/features/places/shared/useDistanceOrigin';
import { sendRequest } from '@/server/network/sendRequest';
import { useQuery } from '@/server/network/useQuery';
import { getBookedPackageDetails } from '../data/bookedPackages';

async function readBooked(params: { bookingId: string; lat: string; long: string }) {
  const booked = await sendRequest(getBookedPackageDetails, { params });
  // An answer without details counts as a failed read, so a record that is returned has its
  // `packageDetail`.
  if (!booked.packageDetail) throw new Error('There is no such booking');
  return booked;
}

/** Reads the current record of a booked package. `cacheName` is that of `useQuery`. */
export const useBookedPackage = (bookingId: string, cacheName?: string) =>
  useQuery({ bookingId, ...useDistanceOrigin() }, readBooked, cacheName);
