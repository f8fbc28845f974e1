/*
 * Turns the record of a booking into the parameters of the checkout page, with the clinic taken
 * from the booking's own fields.
 */
import { navigationRef } from '@/base/navigation/ref';
import type { BookedPackageDetails } from '../data/types';
import { withAddress } from './bookedPackage';

/** Opens the checkout for a package that is booked but not paid. */
export function openCheckoutOfBookedPackage(
  details: BookedPackageDetails,
  userId: string,
  referrerPage: string,
) {
  // `details` must have a `packageDetail`. Without it, `withAddress` gives undefined, and reading
  // `booked.facilityId` below throws.
  const booked = withAddress(details)!;
  navigationRef.navigate('PackageCheckout', {
    userId,
    isRebook: false,
    packageDetails: booked,
    clinicDetails: {
      facilityId: booked.facilityId,
      name: booked.facilityName,
      latLong: booked.facilityLatLong,
      contact: booked.facilityContact,
    },
    referrerPage,
  });
}
