import { useRead } from '@/server/network/useRead';
import { ask } from '@/server/network/wrapper';
import { usePlace } from '@/features/places/shared/usePlace';
import { getBookedPackageDetails } from '../data/bookedPackages';

/** A package that somebody has bought, as the service has it now. */
export const useBooked = (bookingId: string) =>
  useRead({ bookingId, ...usePlace() }, async params => {
    const booked = await ask(getBookedPackageDetails, { params });
    if (!booked.packageDetail) throw new Error('There is no such booking');
    return booked;
  });
