import type { OpenedPayment } from '@/features/payment/shared/openedPayment';
import type { CareviaOrder, Slot } from '../../data/types';

/** A package that somebody has booked at a partner's, paid or not. */
export interface PartnerPackage {
  bookingId: string;
  packageId: string;
  facilityId: string;
  /** For whom, where and when. Nothing is known of that where it was booked on another phone. */
  about?: CareviaOrder['package_book_information'];
  /** When somebody comes home. While it is booked, nobody else can have that time. */
  slot?: Slot;
  /** Whole minor units. */
  amount?: number;
  /** The payment with which it came. The partner opens no other. */
  payment?: OpenedPayment;
}

/** Two that are alike in this are the same to whoever books them. */
export const wishOf = ({ facilityId, about }: Pick<PartnerPackage, 'facilityId' | 'about'>) =>
  JSON.stringify([
    facilityId,
    about?.patient_id,
    about?.slot_id,
    about?.required_gender,
    about?.address_type && about.address,
  ]);
