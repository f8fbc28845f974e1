/*
 * Lists the seeded package bookings of one patient, who must belong to the signed-in account. The
 * same handler serves the English and the Arabic address, and the dates are worked out anew from
 * the clock of each request.
 */
import { patientIdsOf } from '../../accounts.ts';
import type { PatientCall, Service } from '../../doors.ts';
import { notYours } from '../../refusals.ts';
import { packageBookings as seed } from '../../seed/packageBookings.ts';

const DAY = 24 * 60 * 60_000;

function list(call: PatientCall) {
  const { account, now, query, say } = call;
  if (!patientIdsOf(account).includes(query.user_id ?? '')) throw notYours();
  const package_bookings = seed
    .filter(({ patientId }) => patientId === query.user_id)
    .map(({ id, inDays, name, facility, isAtClinic }) => {
      // `inDays` counts from now: -3 gives a day three days ago, flagged PAST and Completed, while
      // 0 still counts as upcoming. Only home visits carry a date and a time slot.
      const day = new Date(now + inDays * DAY).toISOString();
      return {
        id,
        booking_id: id,
        flag: inDays < 0 ? 'PAST' : 'UPCOMING',
        status: inDays < 0 ? 'Completed' : 'Booked',
        booked_at: isAtClinic ? 'clinic' : 'home',
        created_at: day,
        ...(!isAtClinic && { date: day.slice(0, 10), start_time: '10:00:00', end_time: '11:00:00' }),
        service_details: { name: say(name) },
        facility: { name: say(facility) },
      };
    });
  return { data: { package_bookings } };
}

/** Health packages that patients have booked at a partner's. */
export const packageBookings: Service = ({ patients }, at) => {
  for (const language of ['en', 'ar']) patients.get(at.APPOINTMENTS_END_POINT(language), list);
};
