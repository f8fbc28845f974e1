import { APPOINTMENT_TYPE } from '@/base/constants/appointments';
import { navigationRef } from '@/base/navigation/ref';
import { getAppointments } from '@/features/appointments/data/appointments';
import { readAppointment, type AppointmentView } from '@/features/appointments/shared/readAppointment';
import { ask } from '@/server/network/wrapper';

type Meant = (visit: AppointmentView) => boolean;

export const isVisitUnpaid: Meant = ({ isPaid, amount }) => !isPaid && Number(amount) > 0;

/**
 * Whether an appointment has this doctor and time. If a patient books a time that their own unpaid visit has, the
 * service says that it is taken.
 */
export const isAt =
  (doctorId: string | undefined, startTime: string): Meant =>
  ({ start, doctor }) =>
    Date.parse(start) === Date.parse(startTime) && doctor.id === doctorId;

/** Finds an appointment of the patient that is still to come. Fails where nobody answers. */
export async function comingVisit(patientId: string, isMeant: Meant, showLoader = true) {
  const params = { patient: patientId, flag: 'UPCOMING', appointmentType: 'All', _offset: 0 };
  const found = await ask(getAppointments, { params, showLoader });
  return found.map(({ resource }) => readAppointment(resource!)).find(isMeant);
}

/** The same, for an appointment that they mean when they book again. */
export const ownVisit = (...meant: Parameters<typeof comingVisit>): Promise<AppointmentView | undefined> =>
  comingVisit(...meant).catch(() => undefined);

/** Opens the payment of such an appointment, or its page if nothing has to be paid. */
export function goOnWith(visit: AppointmentView) {
  if (isVisitUnpaid(visit)) navigationRef.navigate('Checkout', { appointmentData: visit.appointment });
  else
    navigationRef.navigate('MyAppointmentsDetails', {
      id: visit.id,
      selectedAppoinmentType: APPOINTMENT_TYPE.UPCOMING,
    });
}
