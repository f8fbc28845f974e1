import type { Service } from '../doors.ts';
import { notYours } from '../refusals.ts';

/** The points programme, which runs in the Emirates. */
export const loyalty: Service = ({ patients }, at) => {
  patients.get(at.BASE_URL + at.GET_USER_ELIGIBILITY, ({ account, query, country }) => {
    if (query.userId !== account.patientId || query.mobile !== account.mobile.replace(/\D/g, ''))
      throw notYours();
    return country === 'AE' ? { body: { userEligibility: true } } : {};
  });
};
