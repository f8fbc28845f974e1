import type { Appointment } from 'fhir/r4';
import { APPOINTMENT_TYPE } from '@/base/constants/appointments';
import { getParticipant } from '@/base/helpers/appointmentRecord';
import { isSameId } from '@/base/helpers/ids';
import { familyMemberName } from '@/base/helpers/relationships';
import { navigationRef } from '@/base/navigation/ref';
import { store } from '@/base/store/store';
import { getLocalizedText } from '@/base/texts/text';
import { getAppointments } from '@/features/appointments/data/appointments';
import { VISIT } from '@/features/appointments/shared/bookingState';
import { readAppointment, type AppointmentView } from '@/features/appointments/shared/readAppointment';
import { forgetUnansweredOrders } from '@/features/payment/shared/unansweredOrders';
import { sendRequest } from '@/server/network/sendRequest';
import { bookingFailure, type BookingFailure } from '../shared/bookingFailure';

type VisitFilter = (visit: AppointmentView) => boolean;

const isVisitUnpaid: VisitFilter = ({ isPaid, amount }) => !isPaid && Number(amount) > 0;

/**
 * Returns a filter for the appointment that occupies this time of a doctor. If a patient books a time that their own
 * unpaid visit occupies, the service only says that the time is taken.
 */
export const isVisitAt =
  (doctorId: string | undefined, startTime: string): VisitFilter =>
  ({ start, doctor }) =>
    Date.parse(start) === Date.parse(startTime) && isSameId(doctor.id, doctorId);

/** The patient's current and future appointments. Rejects if the server doesn't answer. */
export async function fetchUpcomingVisits(patientId: string, showLoader = true) {
  const params = { patient: patientId, flag: 'UPCOMING', appointmentType: 'All', _offset: 0 };
  const entries = await sendRequest(getAppointments, { params, showLoader });
  return entries
    .flatMap(({ resource }) => (resource ? [readAppointment(resource)] : []))
    .filter(visit => !visit.isCancelled);
}

/** Finds one of the patient's current and future appointments. */
export const findUpcomingVisit = async (patientId: string, isWanted: VisitFilter, showLoader?: boolean) =>
  (await fetchUpcomingVisits(patientId, showLoader)).find(isWanted);

/** Finds one of the patient's appointments. Returns undefined if they can't be read. */
const findOwnVisit = (...args: Parameters<typeof findUpcomingVisit>): Promise<AppointmentView | undefined> =>
  findUpcomingVisit(...args).catch(() => undefined);

/**
 * Checks whether the filter finds an appointment of another family member. This happens when a user notices the wrong
 * patient while paying, and books the same time again: the first, unpaid visit still occupies it. The result looks like
 * the error for a second appointment, whose page opens so that the user can cancel it. Its payment doesn't open, since
 * the user would then pay for the wrong patient.
 */
async function findFamilyConflict(
  patientId: string,
  isWanted: VisitFilter,
  showLoader?: boolean,
): Promise<BookingFailure | undefined> {
  const { userProfileList } = store.getState().userReducer.loggedInUser;
  const others = userProfileList.filter(({ resource }) => resource.id !== patientId);
  const conflicts = await Promise.all(
    others.map(async ({ resource: { id = '', name } }) => {
      const visit = await findOwnVisit(id, isWanted, showLoader);
      return (
        visit && {
          id: visit.id,
          name: familyMemberName(userProfileList, { id, name: name?.[0]?.text ?? '' }),
        }
      );
    }),
  );
  const conflict = conflicts.find(visit => visit);
  return (
    conflict && {
      kind: 'appointment',
      title: getLocalizedText('Booking.heldFor', { name: conflict.name }),
      message: '',
      appointmentId: conflict.id,
    }
  );
}

/**
 * Finds out what occupies a time that the service calls taken: `ownVisit` is the patient's own visit, `familyConflict`
 * the error for another family member's visit. Both are missing if a stranger has booked the time.
 */
export async function findTimeConflict(...args: Parameters<typeof findUpcomingVisit>) {
  // Both searches run at the same time, since the user is waiting.
  const familyConflict = findFamilyConflict(...args);
  const ownVisit = await findOwnVisit(...args);
  return ownVisit ? { ownVisit } : { familyConflict: await familyConflict };
}

/** Explains a refusal. If the patient or their family already have a visit at that time, the result says so. */
export async function explainRefusal(error: unknown, patientId: string, isWanted: VisitFilter) {
  const failure = bookingFailure(error);
  if (failure?.kind !== 'slot') return { failure };
  const { ownVisit, familyConflict } = await findTimeConflict(patientId, isWanted);
  return ownVisit ? { ownVisit } : { failure: familyConflict ?? failure };
}

/**
 * Stops looking for a lost order of this patient at this time, because its outcome is now known. Lost orders of other
 * visits are still looked for.
 */
export const forgetUnansweredVisit = (patientId: string | undefined, startTime: string) =>
  forgetUnansweredOrders<{ request: Appointment }>(
    VISIT,
    ({ request }) =>
      getParticipant(request, 'Patient')?.reference === patientId &&
      Date.parse(request.start!) === Date.parse(startTime),
  );

/** Opens the payment of the patient's own appointment, or its page if nothing has to be paid. */
export function openOwnVisit(visit: AppointmentView) {
  if (isVisitUnpaid(visit)) navigationRef.navigate('Checkout', { appointmentData: visit.appointment });
  else
    navigationRef.navigate('MyAppointmentsDetails', {
      id: visit.id,
      selectedAppoinmentType: APPOINTMENT_TYPE.UPCOMING,
    });
}
