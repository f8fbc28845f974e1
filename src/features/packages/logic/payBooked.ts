import { navigationRef } from '@/base/navigation/ref';
import type { BookedPackageDetails } from '../data/types';
import { withAddress } from './bookedPackage';

/** Leads to the checkout of a package that is booked, to pay it. */
export function payBooked(found: BookedPackageDetails, userId: string, referrerPage: string) {
  const booked = withAddress(found)!;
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
