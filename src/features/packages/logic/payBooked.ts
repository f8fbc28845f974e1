import { navigationRef } from '@/base/navigation/ref';
import type { BookedPackage } from '../data/types';

/** Leads to the checkout of a package that is booked, to pay it. */
export const payBooked = (booked: BookedPackage, userId: string, referrerPage: string) =>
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
