import type { PaymentEnd } from '@/features/payment/shared/purchase';
import { confirmationText } from '../../checkout/logic/confirmationText';
import type { PackageAppointment } from '../../data/types';
import { isPaidThere } from './modes';

/** What has become of a booking at the partner's, as its service and its payment say. */
export function outcomeOf(end?: PaymentEnd['end'], booking?: PackageAppointment) {
  const written = booking?.status?.toUpperCase();
  const status = written === 'BOOKED' ? 'CONFIRMED' : written;
  if (status === 'CONFIRMED' && isPaidThere(booking?.payment_mode))
    return { text: 'PartnerPackage.paidThere', isWarning: false } as const;
  return confirmationText(end, status);
}
