import { isPaid } from '../bookings/payments.ts';
import type { PatientCall, Service } from '../doors.ts';
import { notYours } from '../refusals.ts';

/** What some have collected before, by patient. */
const collected: Record<string, number> = {
  '9715010000000': 420,
  '9715010000070': 1250,
  '9715010000300': 80,
};

/** A point for every ten dirhams that somebody has paid. Ten points are worth one. */
export function pointsOf({ state, account: { patientId }, country }: PatientCall) {
  if (country !== 'AE') return undefined;
  const paid = Object.values(state.orders)
    .filter(order => order.userId === patientId && isPaid(order))
    .reduce((sum, { amount }) => sum + amount, 0);
  const availablePoints = (collected[patientId] ?? 0) + Math.floor(paid / 1000);
  return availablePoints ? { availablePoints, amount: (availablePoints / 10).toFixed(2) } : undefined;
}

/** The points programme, which runs in the Emirates. */
export const loyalty: Service = ({ patients }, at) => {
  patients.get(at.BASE_URL + at.GET_USER_ELIGIBILITY, ({ account, query, country }) => {
    if (query.userId !== account.patientId || query.mobile !== account.mobile.replace(/\D/g, ''))
      throw notYours();
    return country === 'AE' ? { body: { userEligibility: true } } : {};
  });
};
