import type { Appointment } from 'fhir/r4';
import { APPOINTMENT_TYPE } from '@/base/constants/appointments';
import { getParticipant } from '@/base/helpers/appointmentRecord';
import { navigationRef } from '@/base/navigation/ref';
import { familyMemberName } from '@/base/helpers/relationships';
import { store } from '@/base/store/handle';
import { getLocalizedText } from '@/base/texts/text';
import { getAppointments } from '@/features/appointments/data/appointments';
import { readAppointment, type AppointmentView } from '@/features/appointments/shared/readAppointment';
import { VISIT } from '@/features/appointments/shared/shownState';
import { forgetUnansweredOrders } from '@/features/payment/shared/unansweredOrders';
import { sendRequest } from '@/server/network/wrapper';
import { bookingFailure, type BookingFailure } from '../shared/bookingFailure';

type Meant = (visit: AppointmentView) => boolean;

const isVisitUnpaid: Meant = ({ isPaid, amount }) => !isPaid && Number(amount) > 0;

/**
 * Whether an appointment holds this time of a doctor. If a patient books a time that their own unpaid visit has, the
 * service says that it is taken.
 */
export const isAt =
  (doctorId: string | undefined, startTime: string): Meant =>
  ({ start, doctor }) =>
    Date.parse(start) === Date.parse(startTime) && doctor.id === doctorId;

/** The patient's appointments that are underway or still to come. Fails where nobody answers. */
export async function comingVisits(patientId: string, showLoader = true) {
  const params = { patient: patientId, flag: 'UPCOMING', appointmentType: 'All', _offset: 0 };
  const found = await sendRequest(getAppointments, { params, showLoader });
  return found
    .flatMap(({ resource }) => (resource ? [readAppointment(resource)] : []))
    .filter(visit => !visit.isCancelled);
}

/** Finds one of them. */
export const comingVisit = async (patientId: string, isMeant: Meant, showLoader?: boolean) =>
  (await comingVisits(patientId, showLoader)).find(isMeant);

/** The same, for an appointment that they mean when they book again. */
const ownVisit = (...meant: Parameters<typeof comingVisit>): Promise<AppointmentView | undefined> =>
  comingVisit(...meant).catch(() => undefined);

/**
 * Whether somebody else in the family has such an appointment: whoever has noticed the wrong patient while paying books the
 * same time once more, and their own unpaid visit holds it. It is told as a second appointment is, whose page opens and where
 * it can be cancelled. Its payment doesn't open, or the wrong patient would be paid for.
 */
async function heldInFamily(
  patientId: string,
  isMeant: Meant,
  showLoader?: boolean,
): Promise<BookingFailure | undefined> {
  const { userProfileList } = store.getState().userReducer.loggedInUser;
  const others = userProfileList.filter(({ resource }) => resource.id !== patientId);
  const found = await Promise.all(
    others.map(async ({ resource: { id = '', name } }) => {
      const visit = await ownVisit(id, isMeant, showLoader);
      return (
        visit && {
          id: visit.id,
          name: familyMemberName(userProfileList, { id, name: name?.[0]?.text ?? '' }),
        }
      );
    }),
  );
  const held = found.find(visit => visit);
  return (
    held && {
      kind: 'appointment',
      title: getLocalizedText('Booking.heldFor', { name: held.name }),
      message: '',
      appointmentId: held.id,
    }
  );
}

/** What holds a time that the service calls taken: the patient's `own` visit, one `held` in their family, or neither. */
export async function holderOf(...meant: Parameters<typeof comingVisit>) {
  // Both are asked at once, since somebody waits for it.
  const inFamily = heldInFamily(...meant);
  const own = await ownVisit(...meant);
  return own ? { own } : { held: await inFamily };
}

/** What a refusal means, also that of a time which the patient or their family holds. */
export async function refusalOf(error: unknown, patientId: string, isMeant: Meant) {
  const failure = bookingFailure(error);
  if (failure?.kind !== 'slot') return { failure };
  const { own, held } = await holderOf(patientId, isMeant);
  return own ? { own } : { failure: held ?? failure };
}

/** What has come of this patient's visit at this time is known. What was lost of other visits is still looked for. */
export const forgetLostAt = (patientId: string | undefined, startTime: string) =>
  forgetUnansweredOrders<{ request: Appointment }>(
    VISIT,
    ({ request }) =>
      getParticipant(request, 'Patient')?.reference === patientId &&
      Date.parse(request.start!) === Date.parse(startTime),
  );

/** Opens the payment of such an appointment, or its page if nothing has to be paid. */
export function goOnWith(visit: AppointmentView) {
  if (isVisitUnpaid(visit)) navigationRef.navigate('Checkout', { appointmentData: visit.appointment });
  else
    navigationRef.navigate('MyAppointmentsDetails', {
      id: visit.id,
      selectedAppoinmentType: APPOINTMENT_TYPE.UPCOMING,
    });
}
