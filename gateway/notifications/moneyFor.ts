import { isPaid, paymentsFor } from '../bookings/payments.ts';
import type { PatientCall } from '../doors.ts';
import type { Bought } from './news.ts';

const sum = (entries: readonly { amount: number }[]) =>
  entries.reduce((all, { amount }) => all + amount, 0) / 100;

/** What was paid for something, and what has gone back. */
export function moneyFor({ state }: PatientCall, id: string): Pick<Bought, 'paid' | 'givenBack'> {
  const payments = paymentsFor(state, id);
  const back = state.books.refunds.filter(({ appointmentId }) => appointmentId === id);
  // The refunds of ready-made payments aren't in the books.
  const money = sum(back.length ? back : payments.filter(order => order.state === 'REVERSED'));
  return { paid: sum(payments.filter(isPaid)), givenBack: { money, points: 0 } };
}
