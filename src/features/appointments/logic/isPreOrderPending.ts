import { serverNow } from '@/server/network/clock';
import type { AppointmentView } from '../shared/readAppointment';

/**
 * Whether the medicines were ordered in advance, but the record doesn't say so yet. It does after the planned end of the
 * visit, even if the call has ended early.
 */
export const isPreOrderPending = ({ isPreOrdered, end }: AppointmentView) =>
  isPreOrdered && !(Date.parse(end) < serverNow());
