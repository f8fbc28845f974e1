import type { IncludedPayment } from '@/features/payment/shared/readIncludedPayment';
import type { CareviaOrder, PackageAppointment, Slot } from '../../data/types';

/** The id that the partner uses for a booking. */
export const getBookingId = ({ booking_id, id }: Pick<PackageAppointment, 'booking_id' | 'id'>) =>
  String(booking_id ?? id);

/** A package that was booked at the partner, paid or not. */
export interface PartnerPackageOrder {
  bookingId: string;
  packageId: string;
  facilityId: string;
  name?: string;
  /** The patient, the place and the time. If the package was booked on another phone, only the patient is known. */
  about?: Partial<CareviaOrder['package_book_information']>;
  /** The time of the visit at home. The partner reserves it for this booking. */
  slot?: Slot;
  /** Whole minor units. */
  amount?: number;
  /** The payment that was created with the booking. The booking can't have a second one. */
  payment?: IncludedPayment;
}
