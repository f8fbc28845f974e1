import { isPaid, paymentsFor } from '../bookings/payments.ts';
import type { PatientCall } from '../routers.ts';
import type { BoughtItem } from './itemNotifications.ts';

const sum = (entries: readonly { amount: number }[]) =>
  entries.reduce((all, { amount }) => all + amount, 0) / 100;

/** The paid and the refunded amounts for a booking or an order. */
export function getPaidAndRefunded(
  { state }: PatientCall,
  id: string,
): Pick<BoughtItem, 'paid' | 'givenBack'> {
  const payments = paymentsFor(state, id);
  const refunds = state.books.refunds.filter(({ appointmentId }) => appointmentId === id);
  // The refunds of the seed data aren't in the books.
  const money = sum(refunds.length ? refunds : payments.filter(order => order.state === 'REVERSED'));
  return { paid: sum(payments.filter(isPaid)), givenBack: { money, points: 0 } };
}
