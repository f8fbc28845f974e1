import { isPaid } from '../../bookings/payments.ts';
import { patientOf } from '../../bookings/bookings.ts';
import { patientIdsOf } from '../../accounts.ts';
import type { Call, Service } from '../../doors.ts';
import { pointsFromShop } from '../../pharmacy/points.ts';
import { currencyOf } from '../../pharmacy/records.ts';
import { notYours } from '../../refusals.ts';

/** What some have collected before, by patient. */
const collected: Record<string, number> = {
  '9715010000000': 420,
  '9715010000070': 1250,
  '9715010000300': 80,
};

/**
 * A point for every ten dirhams that the visits and the orders of these people have cost, less what they have paid with.
 * Ten points are worth one.
 */
export function pointsOf({ state, now }: Pick<Call, 'state' | 'now'>, patientIds: string[]) {
  const paid = Object.values(state.orders).filter(isPaid);
  const points = patientIds.map(id => {
    const visits = paid.filter(({ appointmentId }) => {
      const visit = state.appointments[appointmentId];
      return visit && patientOf(visit) === id;
    });
    const before = (collected[id] ?? 0) + pointsFromShop(state, id, now);
    return visits.reduce((sum, { amount }) => sum + Math.floor(amount / 1000), before);
  });
  const availablePoints = points.reduce((sum, more) => sum + more, 0);
  return { availablePoints, amount: availablePoints / 10 };
}

/** The points programme, which runs in the Emirates. */
export const loyalty: Service = ({ patients }, at) => {
  patients.get(at.BASE_URL + at.GET_USER_ELIGIBILITY, ({ account, query, country }) => {
    if (query.userId !== account.patientId || query.mobile !== account.mobile.replace(/\D/g, ''))
      throw notYours();
    return country === 'AE' ? { body: { userEligibility: true } } : {};
  });

  patients.get(at.BASE_URL + at.CHECK_REWARDIX_CUSTOMER, call => {
    const { patientId = '' } = call.query;
    if (!patientIdsOf(call.account).includes(patientId)) throw notYours();
    if (call.country !== 'AE') return {};
    return { ...pointsOf(call, [patientId]), currency: currencyOf(call) };
  });
};
