import type { SavedCardToken } from '@/features/payment/data/payments';
import { isPaidOnline } from '@/features/payment/shared/isPaidOnline';
import type { PackageEndParams } from '../../params';

/** A purchase as pages outside this repository tell of it: with the service's answer to the booking. */
interface ToldPurchase {
  packageResponse: { packageBookingId?: string | number; patientDetails?: { id?: string } };
  paymentType?: string;
  /** "12.50" */
  promotion?: string;
  /** After a payment with a new card that card, and the number of the payment. */
  savedCardResponse?: SavedCardToken | false;
  cardReference?: string | false;
}

/** They open the confirmation only when the payment has worked, or when nothing is paid yet. */
export function endOfPurchase(given: PackageEndParams | ToldPurchase): PackageEndParams {
  if (!('packageResponse' in given)) return given;
  const { packageResponse: booked, paymentType = '', promotion, savedCardResponse, cardReference } = given;
  return {
    bookingId: String(booked?.packageBookingId ?? ''),
    userId: booked?.patientDetails?.id ?? '',
    paymentType,
    promotion: Number(promotion) || undefined,
    end: isPaidOnline(paymentType) ? 'paid' : 'unpaid',
    newCard:
      savedCardResponse && cardReference
        ? { reference: cardReference, _embedded: { payment: [{ savedCard: savedCardResponse }] } }
        : undefined,
  };
}
