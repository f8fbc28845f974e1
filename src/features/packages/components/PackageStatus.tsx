import { APPOINTMENT_STATUS } from '@/base/constants/appointments';
import { useText, type TextKey } from '@/base/texts/text';
import { BookingStatusLabel } from '@/features/appointments/shared/BookingStatusLabel';
import type { PackageState } from '../logic/packageState';

const { CANCELLED, COMPLETED, CONFIRMED, PENDING_PAYMENT } = APPOINTMENT_STATUS;

/** For each state, the state of appointments with the same colour, and the text. */
const states = {
  paid: [COMPLETED, 'MyPackage.paid'],
  confirmed: [CONFIRMED, 'MyPackage.confirmed'],
  cancelled: [CANCELLED, 'MyPackage.cancelled'],
  returned: [CANCELLED, 'MyPackage.cancelled'],
  mayGoBack: [CANCELLED, 'MyPackage.cancelled'],
  atBank: [PENDING_PAYMENT, 'MyPackage.checking'],
  unknown: [PENDING_PAYMENT, 'MyPackage.checking'],
  failed: [PENDING_PAYMENT, 'MyPackage.reserved'],
  due: [PENDING_PAYMENT, 'MyPackage.reserved'],
} as const satisfies Record<PackageState, readonly [string, TextKey]>;

/** How it stands with one of our packages: one word for it, in the list and on its own pages. */
export function PackageStatus({ state }: { state: PackageState }) {
  const t = useText();
  const [status, text] = states[state];
  return <BookingStatusLabel status={status} text={t(text)} />;
}
