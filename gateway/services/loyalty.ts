import { isPaid } from '../bookings/payments.ts';
import { patientOf } from '../bookings/bookings.ts';
import { patientIdsOf } from '../accounts.ts';
import type { PatientCall, Service } from '../doors.ts';
import { notYours } from '../refusals.ts';
import { currencyOf } from '../pharmacy/records.ts';

/** A point for every ten of the currency that a visit has cost. Payments are kept in hundredths. */
const pointsOf = ({ state }: PatientCall, patientId: string) =>
  Object.values(state.orders)
    .filter(isPaid)
    .filter(({ appointmentId }) => {
      const visit = state.appointments[appointmentId];
      return visit && patientOf(visit) === patientId;
    })
    .reduce((points, { amount }) => points + Math.floor(amount / 1000), 0);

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
    const availablePoints = pointsOf(call, patientId);
    return { availablePoints, amount: availablePoints / 10, currency: currencyOf(call) };
  });
};
