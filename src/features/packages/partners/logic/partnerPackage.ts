import type { IncludedPayment } from '@/features/payment/shared/readIncludedPayment';
import type { CareviaOrder, PackageAppointment, Slot } from '../../data/types';

/** By which the partner knows a booking. */
export const idOf = ({ booking_id, id }: Pick<PackageAppointment, 'booking_id' | 'id'>) =>
  String(booking_id ?? id);

/** A package that somebody has booked at a partner's, paid or not. */
export interface PartnerPackage {
  bookingId: string;
  packageId: string;
  facilityId: string;
  name?: string;
  /** For whom, where and when. If it was booked on another phone, only the patient is known. */
  about?: Partial<CareviaOrder['package_book_information']>;
  /** When somebody comes home. While it is booked, nobody else can have that time. */
  slot?: Slot;
  /** Whole minor units. */
  amount?: number;
  /** The payment that was opened with the booking. There can't be a second one. */
  payment?: IncludedPayment;
}
