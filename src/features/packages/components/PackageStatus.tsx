import { APPOINTMENT_STATUS } from '@/base/constants/appointments';
import { useText, type TextKey } from '@/base/texts/text';
import { BookingStatusLabel } from '@/features/appointments/shared/BookingStatusLabel';
import type { BookedPackage } from '../data/types';
import { useIsPaidThere, type PackageState } from '../logic/packageState';

const { CANCELLED, COMPLETED, CONFIRMED, PENDING_PAYMENT } = APPOINTMENT_STATUS;

/** For each state, the state of appointments with the same colour, and the text. */
const states = {
  paid: [COMPLETED, 'MyPackage.paid'],
  confirmed: [CONFIRMED, 'MyPackage.confirmed'],
  cancelled: [CANCELLED, 'MyPackage.cancelled'],
  returned: [CANCELLED, 'MyPackage.cancelled'],
  mayGoBack: [CANCELLED, 'MyPackage.cancelled'],
  owed: [CANCELLED, 'MyPackage.cancelled'],
  atBank: [PENDING_PAYMENT, 'VisitStatus.atBank'],
  unknown: [PENDING_PAYMENT, 'VisitStatus.atBank'],
  asking: [PENDING_PAYMENT, 'VisitStatus.unpaid'],
  failed: [PENDING_PAYMENT, 'VisitStatus.unpaid'],
  due: [PENDING_PAYMENT, 'VisitStatus.unpaid'],
} as const satisfies Record<PackageState, readonly [string, TextKey]>;
const payThere = [CONFIRMED, 'MyPackage.payThere'] as const;

/** What our own service writes. */
const known = ['RESERVED', 'CONFIRMED', 'CANCELLED'];

interface Props {
  booked: Pick<BookedPackage, 'bookingId' | 'bookingStatus'>;
  state: PackageState;
}

/** How it stands with one of our packages: one word for it, in the list and on its own pages. */
export function PackageStatus({ booked, state }: Props) {
  const t = useText();
  const isThere = useIsPaidThere(booked.bookingId, state);
  // In a state that nobody here knows it stands as the service calls it.
  if (state === 'confirmed' && !known.includes(booked.bookingStatus ?? ''))
    return <BookingStatusLabel status={booked.bookingStatus} />;
  const [status, text] = isThere ? payThere : states[state];
  return <BookingStatusLabel status={status} text={t(text)} />;
}
