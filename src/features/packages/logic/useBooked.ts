import { useRead } from '@/server/network/useRead';
import { ask } from '@/server/network/wrapper';
import { usePlace } from '@/features/places/shared/usePlace';
import { getBookedPackageDetails } from '../data/bookedPackages';

async function readBooked(params: { bookingId: string; lat: string; long: string }) {
  const booked = await ask(getBookedPackageDetails, { params });
  if (!booked.packageDetail) throw new Error('There is no such booking');
  return booked;
}

/** A package that somebody has bought, as the service has it now. `keptAs` is that of `useRead`. */
export const useBooked = (bookingId: string, keptAs?: string) =>
  useRead({ bookingId, ...usePlace() }, readBooked, keptAs);
