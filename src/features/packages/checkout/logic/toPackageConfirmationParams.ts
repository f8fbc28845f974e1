import type { SavedCardToken } from '@/features/payment/data/payments';
import { isPaidOnline } from '@/features/payment/shared/isPaidOnline';
import type { PackageConfirmationParams } from '../../params';

/** A purchase as pages outside this repository pass it: with the service's answer to the booking. */
interface OutsidePurchaseParams {
  packageResponse: { packageBookingId?: string | number; patientDetails?: { id?: string } };
  paymentType?: string;
  /** For example "12.50". */
  promotion?: string;
  /** After a payment with a new card: the card, and the reference of the payment. */
  savedCardResponse?: SavedCardToken | false;
  cardReference?: string | false;
}

/**
 * Converts the params of pages outside this repository. They open the confirmation only after a successful payment, or
 * if the buyer pays later.
 */
export function toPackageConfirmationParams(
  params: PackageConfirmationParams | OutsidePurchaseParams,
): PackageConfirmationParams {
  if (!('packageResponse' in params)) return params;
  const { packageResponse: booked, paymentType = '', promotion, savedCardResponse, cardReference } = params;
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
