import type { PaymentEnd } from '@/features/payment/shared/purchase';
import { confirmationText } from '../../checkout/logic/confirmationText';
import type { PackageAppointment } from '../../data/types';
import { isPaidThere } from './modes';

/** What has become of a booking at the partner's, as its service and its payment say. */
export function outcomeOf(end?: PaymentEnd['end'], booking?: PackageAppointment) {
  const status = booking?.status?.toUpperCase();
  if (status === 'BOOKED' && isPaidThere(booking?.payment_mode))
    return { text: 'PartnerPackage.paidThere', isWarning: false } as const;
  if (status === 'BOOKED') return confirmationText(end, 'CONFIRMED');
  return confirmationText(end, status);
}
