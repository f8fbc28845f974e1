import { APPOINTMENT_STATUS } from '@/base/constants/appointments';
import { useText, type TextKey } from '@/base/texts/text';
import { BookingStatusLabel } from '@/features/appointments/shared/BookingStatusLabel';
import type { BookedPackage } from '../data/types';
import { useIsPackageDueAtClinic, type PackageState } from '../logic/packageState';

const { CANCELLED, COMPLETED, CONFIRMED, PENDING_PAYMENT } = APPOINTMENT_STATUS;

/** For each state, the status of appointments that has the same colour, and the text. */
const labels = {
  paid: [COMPLETED, 'MyPackage.paid'],
  confirmed: [CONFIRMED, 'MyPackage.confirmed'],
  cancelled: [CANCELLED, 'MyPackage.cancelled'],
  refunded: [CANCELLED, 'MyPackage.cancelled'],
  refundPossible: [CANCELLED, 'MyPackage.cancelled'],
  refundDue: [CANCELLED, 'MyPackage.cancelled'],
  atBank: [PENDING_PAYMENT, 'VisitStatus.atBank'],
  unknown: [PENDING_PAYMENT, 'VisitStatus.atBank'],
  awaitingConsent: [PENDING_PAYMENT, 'VisitStatus.unpaid'],
  failed: [PENDING_PAYMENT, 'VisitStatus.unpaid'],
  due: [PENDING_PAYMENT, 'VisitStatus.unpaid'],
} as const satisfies Record<PackageState, readonly [string, TextKey]>;
const payAtClinicLabel = [CONFIRMED, 'MyPackage.payThere'] as const;

/** The statuses that our own service uses. */
const knownStatuses = ['RESERVED', 'CONFIRMED', 'CANCELLED'];

interface Props {
  booked: Pick<BookedPackage, 'bookingId' | 'bookingStatus'>;
  state: PackageState;
}

/** The state of one of our packages as a label, in lists and on the screens of the package. */
export function PackageStatus({ booked, state }: Props) {
  const t = useText();
  const isDueAtClinic = useIsPackageDueAtClinic(booked.bookingId, state);
  // Show an unknown status by the service's own name.
  if (state === 'confirmed' && !knownStatuses.includes(booked.bookingStatus ?? ''))
    return <BookingStatusLabel status={booked.bookingStatus} />;
  const [status, text] = isDueAtClinic ? payAtClinicLabel : labels[state];
  return <BookingStatusLabel status={status} text={t(text)} />;
}
