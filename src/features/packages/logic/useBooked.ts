import { useQuery } from '@/server/network/useQuery';
import { sendRequest } from '@/server/network/wrapper';
import { useDistanceOrigin } from '@/features/places/shared/useDistanceOrigin';
import { getBookedPackageDetails } from '../data/bookedPackages';

async function readBooked(params: { bookingId: string; lat: string; long: string }) {
  const booked = await sendRequest(getBookedPackageDetails, { params });
  if (!booked.packageDetail) throw new Error('There is no such booking');
  return booked;
}

/** A package that somebody has bought, as the service has it now. `keptAs` is that of `useQuery`. */
export const useBooked = (bookingId: string, keptAs?: string) =>
  useQuery({ bookingId, ...useDistanceOrigin() }, readBooked, keptAs);
